import { currentRoute } from '@/platform';
import { isTable } from '@/src/core/matchRoutes';
import { store } from '@/src/core/store';

/** Whether the player is in the middle of a match. Its result may give way to other things. */
export const isPlaying = () => isTable(currentRoute()) && !store.getState().gameTable.endGameScreenVisible;

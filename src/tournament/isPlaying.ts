import { currentRoute } from '@/platform';
import { isTable } from '@/src/core/matchRoutes';
import { store } from '@/src/core/store';

/** Whether the player is in the middle of a match. After it, while its result is shown, other screens may open. */
export const isPlaying = () => isTable(currentRoute()) && !store.getState().gameTable.endGameScreenVisible;

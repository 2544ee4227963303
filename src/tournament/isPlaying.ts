import { currentRoute } from '@/platform';
import { isTable } from '@/src/core/matchRoutes';
import { store } from '@/src/core/store';

/** Whether the player is in the middle of a match. The result screen doesn't count, as other screens may replace it. */
export const isPlaying = () => isTable(currentRoute()) && !store.getState().gameTable.endGameScreenVisible;

import { store } from '@/src/core/store';
import { initialGameTable } from './gameTableSlice';

/**
 * For state of a match that is kept outside the store: calls `clear` whenever the store's match is cleared, which
 * happens when the player leaves the match, opens another or signs out. `clear` must be cheap, as it is called again
 * after every action until the next match begins.
 */
export function onTableCleared(clear: () => void) {
  store.subscribe(() => {
    if (store.getState().gameTable === initialGameTable) clear();
  });
}

import { store } from '@/src/core/store';
import { initialGameTable } from './gameTableSlice';

/**
 * Clears a match's state that is kept outside the store when the match is left, when another begins, and on logout.
 * `clear` must be cheap: it runs after every action while the store has no match.
 */
export function onTableCleared(clear: () => void) {
  store.subscribe(() => {
    if (store.getState().gameTable === initialGameTable) clear();
  });
}

import { store } from '@/src/core/store';
import { initialGameTable } from './gameTableSlice';

/** For what belongs to the match but lives outside the store: the match is left, a new one begins, or a logout. */
export function onTableCleared(clear: () => void) {
  store.subscribe(() => {
    if (store.getState().gameTable === initialGameTable) clear();
  });
}

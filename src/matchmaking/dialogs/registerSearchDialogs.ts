import { Sheet } from '@/platform';
import { lobbyDialogs, updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { store } from '@/src/core/store';
import { CancelSearch } from './CancelSearch';
import { ContestSearchTimeout, type ContestTimeoutInfo } from './ContestSearchTimeout';
import { SearchTimeout } from './SearchTimeout';

declare global {
  interface LobbyDialogs {
    CANCEL_SEARCH: undefined;
    SEARCH_TIMEOUT: { onRetry: () => void };
    CONTEST_SEARCH_TIMEOUT: ContestTimeoutInfo;
  }
}

// These dialogs load with the search, not on demand: a player who has lost the network must still be able to leave.
lobbyDialogs.register('CANCEL_SEARCH', CancelSearch);
lobbyDialogs.register('SEARCH_TIMEOUT', SearchTimeout);
lobbyDialogs.register('CONTEST_SEARCH_TIMEOUT', ContestSearchTimeout);
void Sheet.preload();

/** Called when the search screen closes. CONTEST_SEARCH_TIMEOUT is missing here, since it closes itself. */
export function closeSearchDialogs() {
  if (['CANCEL_SEARCH', 'SEARCH_TIMEOUT'].includes(store.getState().modal.name)) updateDialogAction('NONE');
}

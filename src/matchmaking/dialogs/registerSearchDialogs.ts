import { Sheet } from '@/platform';
import { lobbyDialogs } from '@/src/core/dialogs/lobbyDialogs';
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

// They load with the search: who has lost the network must still find the way out.
lobbyDialogs.register('CANCEL_SEARCH', CancelSearch);
lobbyDialogs.register('SEARCH_TIMEOUT', SearchTimeout);
lobbyDialogs.register('CONTEST_SEARCH_TIMEOUT', ContestSearchTimeout);
void Sheet.preload();

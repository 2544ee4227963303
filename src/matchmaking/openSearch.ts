import { atLogout } from '@/platform';
import type { SeenTerms } from '@/protocol/lobbyRecords';
import { updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { resetToScreen } from '@/src/core/navigation';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { sendAction } from '@/src/core/sendAction';
import { clearLastJoinId } from '@/src/network/lobbyCalls';
import { MATCH_MAKING_ACTIONS } from './state/gameSearch';

/** The last search that this app has started. */
let lastSearch: { battleId: string; seenTerms: SeenTerms } | undefined;
const forgetLastSearch = () => {
  lastSearch = undefined;
};
atLogout(forgetLastSearch);

/** Returns the terms on which the player has last searched for this battle, if that search was started here. */
export const lastSeenTerms = (battleId: number | string) =>
  lastSearch?.battleId === String(battleId) ? lastSearch.seenTerms : undefined;

/** Opens the search screen. The server only searches if the terms that the player has seen still apply. */
export function openSearch(battleId: number | string, seenTerms: SeenTerms) {
  lastSearch = { battleId: String(battleId), seenTerms };
  updateDialogAction('NONE');
  // A previous match or time-out must not be mistaken for one of this search.
  sendAction(MATCH_MAKING_ACTIONS.CLEAR_GAME_STATE);
  resetToScreen(ROUTE_NAMES.GameSearch, { battleId, seenTerms });
}

/** Opens the search screen for a search that is already running, perhaps started on another device. */
export function openRunningSearch(battleId: number | string) {
  updateDialogAction('NONE');
  // A leave contains the id of the app's last join, but another device may have joined this search.
  clearLastJoinId();
  forgetLastSearch();
  resetToScreen(ROUTE_NAMES.GameSearch, { battleId });
}

import type { SeenTerms } from '@/protocol/lobbyRecords';
import { updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { resetToScreen } from '@/src/core/navigation';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { sendAction } from '@/src/core/sendAction';
import { forgetJoinToLeave } from '@/src/network/lobbyCalls';
import { MATCH_MAKING_ACTIONS } from './state/gameSearch';

/**
 * Opens the search for a battle's players; the only way to it. The server is asked to search if it still costs and pays
 * what the player has seen. `false`: it searches already.
 */
export function openSearch(battleId: number | string, seen: SeenTerms | false) {
  updateDialogAction('NONE');
  // The match or the time-out before must not be taken for one of this search.
  if (seen) sendAction(MATCH_MAKING_ACTIONS.CLEAR_GAME_STATE);
  else forgetJoinToLeave();
  resetToScreen(ROUTE_NAMES.GameSearch, { battleId, seen });
}

import type { SeenTerms } from '@/protocol/lobbyRecords';
import { updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { resetToScreen } from '@/src/core/navigation';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { sendAction } from '@/src/core/sendAction';
import { clearLastJoinId } from '@/src/network/lobbyCalls';
import { MATCH_MAKING_ACTIONS } from './state/gameSearch';

/**
 * Opens the search for a battle's players; this is the only way to it. `seen` are the terms that the player has read:
 * the server only searches if they still apply. Pass `false` if the server is already searching.
 */
export function openSearch(battleId: number | string, seen: SeenTerms | false) {
  updateDialogAction('NONE');
  // A previous match or time-out must not be mistaken for one of this search.
  if (seen) sendAction(MATCH_MAKING_ACTIONS.CLEAR_GAME_STATE);
  else clearLastJoinId();
  resetToScreen(ROUTE_NAMES.GameSearch, { battleId, seen });
}

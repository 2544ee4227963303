import { resetToHome } from '@/src/core/navigation';
import { sendAction } from '@/src/core/sendAction';
import { clearBattleProperties } from './clearBattleProperties';
import { MATCH_MAKING_ACTIONS } from './state/gameSearch';

/** Returns to Home from a search or a match, and clears its state. */
export function cleanAndResetToHome() {
  sendAction(MATCH_MAKING_ACTIONS.CLEAR_GAME_STATE);
  clearBattleProperties();
  resetToHome();
}

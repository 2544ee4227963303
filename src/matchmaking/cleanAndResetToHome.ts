import { resetToHome } from '@/src/core/navigation';
import { sendAction } from '@/src/core/sendAction';
import { forgetBattleFacts } from './forgetBattleFacts';
import { MATCH_MAKING_ACTIONS } from './state/gameSearch';

/** From a search or a match back to Home, as if it had not been. */
export function cleanAndResetToHome() {
  sendAction(MATCH_MAKING_ACTIONS.CLEAR_GAME_STATE);
  forgetBattleFacts();
  resetToHome();
}

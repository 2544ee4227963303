import { removeGenericProperties } from '@/platform';
import { resetToHome } from '@/src/core/navigation';
import { sendAction } from '@/src/core/sendAction';
import { MATCH_MAKING_ACTIONS } from './state/gameSearch';

/** Reports name these of a battle with every event, as long as it lasts. */
const OF_THE_BATTLE = ['battleId', 'entryFee', 'bonus', 'sufficientBalance', 'isTimedTable', 'templateStatus', 'index'];

/** From a search or a match back to Home, as if it had not been. */
export function cleanAndResetToHome() {
  sendAction(MATCH_MAKING_ACTIONS.CLEAR_GAME_STATE);
  removeGenericProperties(OF_THE_BATTLE);
  resetToHome();
}

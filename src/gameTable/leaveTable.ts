import { CLOSE_TYPE } from '@/protocol/tableValues';
import { GAME_TABLE_MODAL_ACTIONS } from '@/src/core/dialogs/gameTableModal';
import { EM_UI_EVENTS, GLOBAL_EM_TYPE } from '@/src/core/EM_UI_EVENTS';
import { sendAction } from '@/src/core/sendAction';
import { uiEventBus } from '@/src/core/uiEventBus';
import { cleanAndResetToHome } from '@/src/matchmaking/cleanAndResetToHome';
import { GAME_TABLE_ACTIONS } from './engine/gameTableSlice';
import { closeConnection } from './engine/line/clientActions';

/**
 * Every way out of a table begins with this, and then navigates: the line is closed for good and the match's log sent,
 * nothing of the match stays behind, and the screen may go dark again.
 */
export function leaveTable() {
  closeConnection(CLOSE_TYPE.NO_RECONN);
  sendAction(GAME_TABLE_ACTIONS.CLEAR_STORE);
  sendAction(GAME_TABLE_MODAL_ACTIONS.CLEAR_MODAL);
  uiEventBus.emit(EM_UI_EVENTS.GLOBAL, { type: GLOBAL_EM_TYPE.RELEASE_LOCK });
}

export function leaveTableForHome() {
  leaveTable();
  cleanAndResetToHome();
}

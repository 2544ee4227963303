import { CLOSE_TYPE } from '@/protocol/tableValues';
import { GAME_TABLE_MODAL_ACTIONS } from '@/src/core/dialogs/gameTableModal';
import { EM_UI_EVENTS, GLOBAL_EM_TYPE } from '@/src/core/EM_UI_EVENTS';
import { sendAction } from '@/src/core/sendAction';
import { uiEventBus } from '@/src/core/uiEventBus';
import { cleanAndResetToHome } from '@/src/matchmaking/cleanAndResetToHome';
import { closeConnection } from './engine/connection/clientActions';
import { GAME_TABLE_ACTIONS } from './engine/gameTableSlice';

/**
 * Call this before navigating away from a table: it closes the connection permanently, uploads the match's log, clears
 * the match's state and lets the screen turn off again.
 */
export function leaveTable() {
  closeConnection(CLOSE_TYPE.NO_RECONN);
  sendAction(GAME_TABLE_ACTIONS.CLEAR_STORE);
  sendAction(GAME_TABLE_MODAL_ACTIONS.CLEAR_MODAL);
  uiEventBus.emit(EM_UI_EVENTS.GLOBAL, { type: GLOBAL_EM_TYPE.RELEASE_LOCK });
}

/** Leaves the table and opens the lobby. */
export function leaveTableForHome() {
  leaveTable();
  cleanAndResetToHome();
}

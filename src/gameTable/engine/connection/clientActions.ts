import type { ClientBodyInit } from '@/protocol/tableFrames';
import { CLIENT_ACTION_TYPE, CLIENT_MSG_TYPE, UNIQUE_ACTION_ID } from '@/protocol/tableMessages';
import { CLOSE_TYPE } from '@/protocol/tableValues';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { uiEventBus } from '@/src/core/uiEventBus';
import { forefeitBattle, hasLeftMatch } from '@/src/network/lobbyCalls';
import { MixpanelEvents } from '../../events';
import { GAME_TABLE_ACTIONS } from '../gameTableSlice';
import { gameTableVariables } from '../gameTableVariables';
import { battleLogger } from '../logs/battleLogger';
import { uploadFilesToServer } from '../logs/uploadBattleLogs';
import { TOOL_TIPS } from '../TOOL_TIPS';

// The table's messages to its server, dropped without a connection. Only "ready", rolls and picks are sent again later.

const log = (...parts: unknown[]) => battleLogger.write('CLIENT_ACTION', ...parts);

const send = <Type extends CLIENT_MSG_TYPE>(type: Type, body: ClientBodyInit<Type>): boolean =>
  gameTableVariables.GameTableWebsocketManager?.sendMessage(body, type) ?? false;

export function clientReadyAction() {
  send(CLIENT_MSG_TYPE.ClientReady, {});
  log('CLIENT_READY');
}

/**
 * Forfeits the match. A dead socket drops the frame silently, so the server is also called over HTTP. If it refuses
 * that call because the socket was faster, the player has "left" as well. "cancelled": the match had not begun, and the
 * entry fee is refunded.
 */
export async function clientForefiet(): Promise<'unclear' | 'left' | 'cancelled'> {
  const wsUrl = gameTableVariables.GameTableWebsocketManager?.wsUrl;
  send(CLIENT_MSG_TYPE.ForfeitGame, {});
  const result = await forefeitBattle(wsUrl);
  const hasLeft = hasLeftMatch(result);
  log('CLIENT_FOREFIET', { hasLeft });
  if (result.isError || !hasLeft) return 'unclear';
  return result.data?.data?.isCancelled ? 'cancelled' : 'left';
}

type TurnAction = ClientBodyInit<CLIENT_MSG_TYPE.InvokeAction>;

/** The player's latest roll or pick, until the server has carried it out or the turn is over. */
let unansweredAction: TurnAction | undefined;

store.subscribe(() => {
  if (unansweredAction && !isStillDue(unansweredAction)) unansweredAction = undefined;
});

/** Whether the match is still in the turn and phase in which the player took the action. */
function isStillDue({ turnId, uniqueActionId }: TurnAction): boolean {
  const { turnInfo, gameState } = store.getState().gameTable;
  const { isDiceRevealed, isTurnProcessed } = gameState.servVars;
  const isPick = uniqueActionId === UNIQUE_ACTION_ID.PAWN_SELECTED;
  const isPickDue = isDiceRevealed === 'true';
  return turnId === turnInfo.turnId && isTurnProcessed !== 'true' && isPick === isPickDue;
}

/** Call this after each snapshot. Repeats a roll or pick that the server has missed, with the id of its own turn. */
export function repeatMissedAction() {
  if (!unansweredAction) return;
  const isRoll = unansweredAction.uniqueActionId === UNIQUE_ACTION_ID.DICE_ROLLED;
  // With auto-roll, the die rolls again after each snapshot.
  if (isRoll && gameTableVariables.AutoRoll) return;
  send(CLIENT_MSG_TYPE.InvokeAction, unansweredAction);
  // The snapshot has reset what the player's tap had set.
  sendAction(GAME_TABLE_ACTIONS.UPDATE_DICE_ROLLED, { diceRolled: isRoll });
}

export function rollDiceAction() {
  const { players, turnInfo } = store.getState().gameTable;
  sendTurnAction({
    uniqueActionId: UNIQUE_ACTION_ID.DICE_ROLLED,
    actionName: CLIENT_ACTION_TYPE.DICE_ROLLED,
    actionSpecificData: JSON.stringify({ isAutoRollEnabled: gameTableVariables.AutoRoll }),
  });
  log('DICE_ROLLED', players[turnInfo.playerId ?? 0]?.servVars.dieRoll ?? 0);
}

export function pawnSelectionAction(pawnId: string) {
  uiEventBus.emit(EM_UI_EVENTS.GAME_TABLE.TOOL_TIPS, { type: TOOL_TIPS.NONE });
  sendTurnAction({
    uniqueActionId: UNIQUE_ACTION_ID.PAWN_SELECTED,
    actionName: CLIENT_ACTION_TYPE.PAWN_SELECTED,
    actionSpecificData: pawnId,
  });
  log('PAWN_SELECTION', pawnId);
}

function sendTurnAction(action: TurnAction) {
  const { players, gameTimer, turnInfo } = store.getState().gameTable;
  const { turnId = 0 } = turnInfo;
  const body = { ...action, timeElapsed: Date.now() - (gameTimer.startTime ?? Date.now()), turnId };
  unansweredAction = body;
  send(CLIENT_MSG_TYPE.InvokeAction, body);
  // Each player's first turn, unless somebody had an extra turn before.
  const isFirstMove = turnId <= Object.keys(players).length;
  if (isFirstMove) mixpanelEvent(MixpanelEvents.GAME_TABLE_FIRST_MOVE, body);
}

export function sendChatAction(chat: ClientBodyInit<CLIENT_MSG_TYPE.ChatSend>) {
  send(CLIENT_MSG_TYPE.ChatSend, chat);
}

/** With NO_RECONN, the socket closes permanently and the log is uploaded. Otherwise, a running match reconnects. */
export function closeConnection(code: CLOSE_TYPE) {
  log('CLOSE CONNECTION', code);
  gameTableVariables.GameTableWebsocketManager?.close(code);
  if (code === CLOSE_TYPE.NO_RECONN) {
    void battleLogger.publishLogs();
    uploadFilesToServer();
  }
}

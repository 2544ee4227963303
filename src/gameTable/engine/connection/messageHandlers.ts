import { currentRoute, removeGenericProperties } from '@/platform';
import { textOfRecord } from '@/protocol/plainRecords';
import type { ServerBody } from '@/protocol/tableFrames';
import { SERVER_MSG_TYPE } from '@/protocol/tableMessages';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { isTable } from '@/src/core/matchRoutes';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { uiEventBus } from '@/src/core/uiEventBus';
import { MixpanelEvents } from '../../events';
import { execVibration } from '../execVibration';
import type { ServVars } from '../GameTableState';
import { gameTableGetterSetters } from '../gameTableGetterSetters';
import type { PawnMove } from '../gameTableSlice';
import { GAME_TABLE_ACTIONS } from '../gameTableSlice';
import { gameTableVariables } from '../gameTableVariables';
import { battleLogger } from '../logs/battleLogger';
import { LOGS_TYPE } from '../logs/LOGS_TYPE';
import { onTableCleared } from '../onTableCleared';
import {
  applyCapturesOf,
  clearCaptures,
  DUE_CAPTURE,
  deferCapture,
  isCapture,
  onPawnsMoving,
  type PositionUpdate,
} from '../pendingCaptures';
import { playReceivedChat } from '../playReceivedChat';
import { SoundController, SoundType } from '../SoundController';
import { cellMapOf, gameResultProcessor, positionOf, snapshotRecord } from '../snapshot';
import { queueTip, tipsQueue } from '../tipsQueue';
import { EmojiWalkthroughController } from '../walkthroughs/EmojiWalkthroughController';
import { repeatMissedAction } from './clientActions';
import { handleMessage } from './handleMessage';

type Handlers = { [Type in SERVER_MSG_TYPE]: (message: ServerBody<Type>) => void };

const logReceived = (...parts: unknown[]) => battleLogger.write(LOGS_TYPE.SERVER_MESSAGE, ...parts);

const ignore = () => {};

// Analytics events after the match must not carry the properties of its tournament.
onTableCleared(() => removeGenericProperties(['round', 'tournamentId']));

/** Handles each type of server message. The ignored ones are listed because they are part of the protocol. */
export const REAL_ENGINE_TYPE_HANDLER: Handlers = {
  [SERVER_MSG_TYPE.Acknowledment]: ignore,

  [SERVER_MSG_TYPE.SyncStartGame]({ startDelay, startTime }) {
    const { currentRoundNo, id } = store.getState().gameTable.tournamentInfo;
    if (id !== undefined) {
      const alsoForLaterEvents = { round: currentRoundNo, tournamentId: id };
      mixpanelEvent(MixpanelEvents.CASUAL_TOURNAMENT_MATCH_START, {}, alsoForLaterEvents);
    }
    uiEventBus.emit(EM_UI_EVENTS.GAME_TABLE.START_COUNTDOWN, { startDelay });
    // The match only begins after `startDelay`. By the protocol, its clock already shows `startDelay` now, not 0.
    sendAction(GAME_TABLE_ACTIONS.SYNC_START_TIME, { gameTimer: { startTime: Date.now() - startDelay, startDelay } });
    logReceived('SYNC_START_GAME', 'DELAY', startDelay, 'START_TIME', startTime);
  },

  [SERVER_MSG_TYPE.TurnInfo](turnInfo) {
    const { playerId, turnId } = turnInfo;
    const { HomePlayerId } = gameTableVariables;
    // On a busy phone, the player's captured pawns may still be on the board, where the player must not pick them.
    if (playerId === HomePlayerId) applyCapturesOf(playerId);
    sendAction(GAME_TABLE_ACTIONS.UPDATE_DICE_ROLLED, { diceRolled: false });
    sendAction(GAME_TABLE_ACTIONS.TURN_INFO, { turnInfo });
    alertToTurn(turnInfo);
    EmojiWalkthroughController.onTurnIdUpdate(turnId, String(HomePlayerId), String(playerId));
    logReceived('TURN_INFO', 'PLAYER_ID', playerId, 'TURN_ID', turnId);
  },

  [SERVER_MSG_TYPE.GameObjectsRelayServerToClient]: ignore,

  [SERVER_MSG_TYPE.scoreInfo](scoreInfo) {
    sendAction(GAME_TABLE_ACTIONS.SCORE_INFO, { scoreInfo });
    // The points of the die, and those won or lost by a capture or a pawn that is home.
    const parts = (JSON.parse(scoreInfo.scoreMessage) ?? {}) as { dieRoll?: number; extra?: number };
    const { dieRoll = 0, extra = 0 } = parts;
    uiEventBus.emit(EM_UI_EVENTS.GAME_TABLE.PLUS_POINTS, { playerId: scoreInfo.playerId, dieRoll, extra });
  },

  /** Only gives the reason for the end of the match. The result follows in a message of its own. */
  [SERVER_MSG_TYPE.EndGame]({ endGameInfo }) {
    sendAction(GAME_TABLE_ACTIONS.END_GAME, { endGame: { endGameReason: endGameInfo } });
    logReceived('END_GAME', 'endGameInfo', endGameInfo);
  },

  [SERVER_MSG_TYPE.GameResult](result) {
    sendAction(GAME_TABLE_ACTIONS.GAME_RESULT, { gameResult: gameResultProcessor(result) });
    logReceived('TYPE', 'GAME_RESULT');
  },

  /** A snapshot of the whole match, which replaces all previous state in one step. */
  [SERVER_MSG_TYPE.GameState](message) {
    const now = Date.now();
    const snapshot = snapshotRecord(message, now);
    gameTableVariables.HomePlayerId = snapshot.userInfo.playerId ?? 0;
    gameTableVariables.GameStateReceivedAt = now;
    gameTableGetterSetters.CellToPawnMap = cellMapOf(snapshot.pawns);
    clearCaptures();
    tipsQueue.clear();
    sendAction(GAME_TABLE_ACTIONS.GAME_STATE, snapshot);
    repeatMissedAction();
    // The player's turn may have begun while there was no connection.
    const { turnInfo, endGameInfo } = message;
    if (turnInfo && turnInfo.playerId === snapshot.userInfo.playerId && !endGameInfo) alertToTurn(turnInfo);
    logReceived('TYPE', 'GAME_STATE');
  },

  [SERVER_MSG_TYPE.ClientNotificationRelay]: ignore,

  /** Pawns have moved. Captures are shown only when the capturing pawn has arrived (`pendingCaptures.ts`). */
  [SERVER_MSG_TYPE.ForcedPositionUpdate](message) {
    if (isCapture(message)) {
      // The pawns move when this message has already been handled, so their errors need a `handleMessage` of their own.
      deferCapture(message, (dueCapture) => handleMessage(SERVER_MSG_TYPE.ForcedPositionUpdate, dueCapture, movePawns));
      return;
    }
    onPawnsMoving(message.gameObjects.map(({ id }) => id));
    movePawns(message);
  },

  [SERVER_MSG_TYPE.ServerSpawnOrder]: ignore,

  [SERVER_MSG_TYPE.GameStateServVarUpdate]({ servVars, timeElapsed }) {
    sendAction(GAME_TABLE_ACTIONS.GAME_STATE_SERV_VARS_UPDATE, { gameState: { servVars }, gameTimer: { timeElapsed } });
    if (servVars.isDiceRevealed === 'true') logReceived('GAME_STATE_SERVVAR_UPDATE', 'IS_DICE_REVEALED', true);
    if (servVars.isTurnProcessed === 'true') logReceived('GAME_STATE_SERVVAR_UPDATE', 'IS_TURN_PROCESSED', true);
  },

  [SERVER_MSG_TYPE.PlayerServVarUpdate]({ playerId, servVars }) {
    sendAction(GAME_TABLE_ACTIONS.PLAYER_SERV_VAR_UPDATE, { players: { [playerId]: { servVars } } });
  },

  /** "Game objects" are the pawns. */
  [SERVER_MSG_TYPE.GameObjectServVarUpdate]({ gameObjects }) {
    const pawns: Record<string, { servVars: ServVars }> = {};
    for (const { id, servVars } of gameObjects) pawns[id] = { servVars: { canSelect: 'false', ...servVars } };
    sendAction(GAME_TABLE_ACTIONS.GAME_OBJECT_SERV_VARS_UPDATE, { pawns });
  },

  [SERVER_MSG_TYPE.PingResponse]: ignore,
  [SERVER_MSG_TYPE.ChatReceive]: playReceivedChat,
  [SERVER_MSG_TYPE.ClientActionRelay]: ignore,

  /** Removes the pawns of a player who is out or has left. */
  [SERVER_MSG_TYPE.DestroyGameObject](message) {
    sendAction(GAME_TABLE_ACTIONS.DESTROY_GAME_OBJECT, { pawnsList: message.gameObjectIds });
    logReceived('DESTROY_GAME_OBJECT', textOfRecord(message));
  },

  [SERVER_MSG_TYPE.GameInitSettingsUpdate]: ignore,

  [SERVER_MSG_TYPE.GameTip]({ message, style, duration, isImmediate }) {
    const gameTip = { message, styleSelf: style === 'self', duration, isImmediate };
    sendAction(GAME_TABLE_ACTIONS.GAME_TIP, { gameTip });
    queueTip(gameTip);
  },

  [SERVER_MSG_TYPE.PlayerSyncVarUpdate]: ignore,
  [SERVER_MSG_TYPE.ServerAction]: ignore,

  [SERVER_MSG_TYPE.PlayerGameEnded](message) {
    const { playerId, state } = message;
    sendAction(GAME_TABLE_ACTIONS.PLAYER_GAME_ENDED, { playerId, playerState: state });
    logReceived('PLAYER_GAME_ENDED', textOfRecord(message));
  },
};

let alertedTurnId: number | undefined;
onTableCleared(() => {
  alertedTurnId = undefined;
});

/** Plays a sound when the turn passes to another player, and vibrates in the player's own turns. Once for each turn. */
function alertToTurn({ playerId, turnId }: ServerBody<SERVER_MSG_TYPE.TurnInfo>) {
  // The connection can outlive the table's screen for a while.
  if (turnId === alertedTurnId || !isTable(currentRoute())) return;
  alertedTurnId = turnId;
  if (playerId === gameTableVariables.HomePlayerId) execVibration();
  const isExtraTurn = playerId === store.getState().gameTable.prevTurnInfo?.playerId;
  // Handle the message first, then start the sound.
  if (!isExtraTurn) setTimeout(() => SoundController.getInstance().playSound(SoundType.TURN_SWITCH), 0);
}

/** Moves the pawns in the cell map and in the store. An invalid message changes neither. */
function movePawns({ gameObjects }: PositionUpdate) {
  const currentPawns = store.getState().gameTable.pawns;
  const moves: Record<string, PawnMove> = {};
  for (const { id, owner, message: mark, props, position } of gameObjects) {
    if (!currentPawns[id]) throw new Error(`No pawn ${id} at this table`);
    moves[id] = { owner, positionId: positionOf(props.pathIndex, position), isKilled: mark === DUE_CAPTURE };
  }

  const cells = gameTableGetterSetters.CellToPawnMap;
  for (const [id, { positionId, isKilled }] of Object.entries(moves)) {
    const from = currentPawns[id]?.positionId ?? 0;
    cells[from] = (cells[from] ?? []).filter((other) => other !== id);
    cells[positionId] = [...(cells[positionId] ?? []), id];
    battleLogger.write('FORCED_POSITION_UPDATE', id, positionId, isKilled ? 'KILLED' : '');
  }
  sendAction(GAME_TABLE_ACTIONS.FORCED_POSITION_UPDATE, { pawns: moves });
}

import type { UnknownAction } from '@reduxjs/toolkit';
import type { ServerBody } from '@/protocol/tableFrames';
import type { SERVER_MSG_TYPE } from '@/protocol/tableMessages';
import { GAME_TABLE_ACTIONS, GLOBAL_ACTIONS } from '@/src/core/actionTypes';
import { emptyObj } from '@/src/core/emptyValues';
import { GAME_TABLE_MODAL, HOME_COLOUR, type PLAYER_STATE, TOOL_TIPS } from './enumerations';

/** What the server says about a pawn, a player or the match: texts by name, such as "canSelect": "true". */
export type ServVars = Record<string, string>;

export interface Pawn {
  owner: number;
  /** Positions are 1 to 76 as the green player counts them. */
  oldPositionId: number;
  positionId: number;
  timeElapsed: number;
  servVars: ServVars;
  /** Whether the latest move sent this pawn back to its start. */
  isKilled?: boolean;
}

type Snapshot = ServerBody<SERVER_MSG_TYPE.GameState>;
export type Player = NonNullable<Snapshot['playerInfo']>['players'][number];
export type TurnInfo = ServerBody<SERVER_MSG_TYPE.TurnInfo>;
export type ScoreInfo = ServerBody<SERVER_MSG_TYPE.scoreInfo>;
export type TournamentInfo = NonNullable<Snapshot['tournamentInfo']>;
type ServerResult = ServerBody<SERVER_MSG_TYPE.GameResult>;
export type PlayerResult = ServerResult['endGameInfo'][number];
export type GameResult = Omit<ServerResult, 'endGameInfo'> & { endGameInfo: Record<number, PlayerResult> };

export interface GameTip {
  message: string;
  styleSelf: boolean;
  duration: number;
  isImmediate: boolean;
}

export interface GameTimer {
  /** When, on this device's clock, the match clock read zero. */
  startTime: number;
  startDelay: number;
  timeLeftToEnd: number;
  totalDuration: number;
  timeElapsed: number;
}

/** 1 bottom left, 2 top left, 3 top right, 4 bottom right. The user sits in 1. */
export type Quadrant = 1 | 2 | 3 | 4;

/** All that is known of the running match. A record without content means: not told yet, or none. */
export interface GameTableState {
  userInfo: { playerId?: number };
  gameTip: Partial<GameTip>;
  battleInfo: { battleType?: Snapshot['battleType'] };
  pawns: Record<string, Pawn>;
  /** Has content only in a tournament. */
  tournamentInfo: Partial<TournamentInfo>;
  turnInfo: Partial<TurnInfo>;
  /** The turn before this one; absent until the first turn after a snapshot. */
  prevTurnInfo?: Partial<TurnInfo>;
  scoreInfo: Partial<ScoreInfo>;
  players: Record<number, Player>;
  colorsPlayer: Partial<Record<HOME_COLOUR, number>>;
  homeColor: HOME_COLOUR;
  gameTimer: Partial<GameTimer>;
  /** `gameState` is absent until the first snapshot and 0 until the match starts. */
  gameState: { gameState?: number; servVars: ServVars };
  /** Has content once the match is over. */
  gameResult: Partial<GameResult>;
  endGame: { endGameReason?: string };
  /** The pawns on the board. */
  pawnsList: string[];
  showPawnPoints: boolean;
  shouldStopTimer: boolean;
  triggerTipsQueue: boolean;
  startGameTimer: boolean;
  /** From the user's roll until a pawn is picked: the user's pawns can be chosen. */
  diceRolled: boolean;
  endGameScreenVisible: boolean;
  toolTipType: TOOL_TIPS;
  startDieRollAnim: boolean;
  playerQuadMap: Record<number, Quadrant>;
  quadPlayerMap: Partial<Record<Quadrant, number>>;
  countDownTime: number;
  emojiFtux?: { show: boolean } & Record<string, unknown>;
}

/** What a snapshot tells; everything else starts anew with it. */
export type SnapshotRecord = Pick<
  GameTableState,
  | 'pawns'
  | 'players'
  | 'homeColor'
  | 'colorsPlayer'
  | 'gameState'
  | 'gameTimer'
  | 'userInfo'
  | 'gameResult'
  | 'tournamentInfo'
  | 'quadPlayerMap'
  | 'playerQuadMap'
  | 'pawnsList'
  | 'turnInfo'
  | 'battleInfo'
  | 'diceRolled'
>;

export interface PawnMove {
  owner: number;
  positionId: number;
  isKilled: boolean;
}

export interface GameTableModalState {
  name: string;
  info?: unknown;
}

/** What the table's actions carry, by type. */
export interface GameTablePayloads {
  GAME_STATE: SnapshotRecord;
  GAME_RESULT: Pick<GameTableState, 'gameResult'>;
  TURN_INFO: { turnInfo: TurnInfo };
  END_GAME: Pick<GameTableState, 'endGame'>;
  GAME_STATE_SERV_VARS_UPDATE: { gameState: { servVars: ServVars }; gameTimer: { timeElapsed: number } };
  GAME_OBJECT_SERV_VARS_UPDATE: { pawns: Record<string, { servVars: ServVars }> };
  FORCED_POSITION_UPDATE: { pawns: Record<string, PawnMove> };
  SCORE_INFO: { scoreInfo: ScoreInfo };
  GAME_TIP: { gameTip: GameTip };
  PLAYER_SERV_VAR_UPDATE: { players: Record<number, { servVars: ServVars }> };
  SYNC_START_TIME: { gameTimer: Pick<GameTimer, 'startTime' | 'startDelay'> };
  UPDATE_SHOW_PAWN_POINTS: boolean;
  TRIGGER_TIPS_QUEUE_DISPLAY: boolean;
  START_GAME_TIMER: boolean;
  CLEAR_STORE: unknown;
  CLEAR_AND_UPDATE_STORE: Partial<GameTableState>;
  UPDATE_DICE_ROLLED: Pick<GameTableState, 'diceRolled'>;
  DESTROY_GAME_OBJECT: { pawnsList: string[] };
  END_GAME_SCREEN_VISIBLE: boolean;
  PLAYER_GAME_ENDED: { playerId: number; playerState: PLAYER_STATE };
  TOOL_TIP_TYPE: TOOL_TIPS;
  START_DIE_ROLL_ANIM: boolean;
  UPDATE_COUNTDOWN_TIMER: number;
  SHOW_EMOJI_FTUX: Pick<GameTableState, 'emojiFtux'>;
  GAME_TABLE_UPDATE_MODAL: GameTableModalState;
  GAME_TABLE_CLEAR_MODAL: undefined;
}

type GameTableAction = {
  [Type in keyof GameTablePayloads]: { type: Type; payload: GameTablePayloads[Type] };
}[keyof GameTablePayloads];

type Clear = { type: typeof GLOBAL_ACTIONS.CLEAR_APP };

export const initialGameTable: GameTableState = {
  userInfo: {},
  gameTip: {},
  battleInfo: {},
  pawns: {},
  tournamentInfo: {},
  turnInfo: {},
  scoreInfo: {},
  players: {},
  colorsPlayer: {},
  homeColor: HOME_COLOUR.NULL,
  gameTimer: {},
  gameState: { servVars: {} },
  gameResult: {},
  endGame: {},
  pawnsList: [],
  showPawnPoints: false,
  shouldStopTimer: false,
  triggerTipsQueue: false,
  startGameTimer: false,
  diceRolled: false,
  endGameScreenVisible: false,
  toolTipType: TOOL_TIPS.NONE,
  startDieRollAnim: false,
  playerQuadMap: {},
  quadPlayerMap: {},
  countDownTime: 0,
};

/** An action that names an unknown pawn or player throws and changes nothing. */
export function gameTableReducer(
  state: GameTableState = initialGameTable,
  unknownAction: UnknownAction,
): GameTableState {
  const action = unknownAction as GameTableAction | Clear;
  switch (action.type) {
    // One change for a whole snapshot: no screen ever sees the table half built.
    case GAME_TABLE_ACTIONS.GAME_STATE:
    case GAME_TABLE_ACTIONS.CLEAR_AND_UPDATE_STORE:
      return { ...initialGameTable, ...action.payload };
    case GAME_TABLE_ACTIONS.CLEAR_STORE:
    case GLOBAL_ACTIONS.CLEAR_APP:
      return initialGameTable;

    case GAME_TABLE_ACTIONS.GAME_RESULT:
    case GAME_TABLE_ACTIONS.END_GAME:
    case GAME_TABLE_ACTIONS.GAME_TIP:
    case GAME_TABLE_ACTIONS.UPDATE_DICE_ROLLED:
    case GAME_TABLE_ACTIONS.SHOW_EMOJI_FTUX:
      return { ...state, ...action.payload };
    case GAME_TABLE_ACTIONS.UPDATE_SHOW_PAWN_POINTS:
      return { ...state, showPawnPoints: action.payload };
    case GAME_TABLE_ACTIONS.TRIGGER_TIPS_QUEUE_DISPLAY:
      return { ...state, triggerTipsQueue: action.payload };
    case GAME_TABLE_ACTIONS.START_GAME_TIMER:
      return { ...state, startGameTimer: action.payload };
    case GAME_TABLE_ACTIONS.END_GAME_SCREEN_VISIBLE:
      return { ...state, endGameScreenVisible: action.payload };
    case GAME_TABLE_ACTIONS.TOOL_TIP_TYPE:
      return { ...state, toolTipType: action.payload };
    case GAME_TABLE_ACTIONS.START_DIE_ROLL_ANIM:
      return { ...state, startDieRollAnim: action.payload };
    case GAME_TABLE_ACTIONS.UPDATE_COUNTDOWN_TIMER:
      return { ...state, countDownTime: action.payload };

    case GAME_TABLE_ACTIONS.TURN_INFO:
      return { ...state, prevTurnInfo: state.turnInfo, turnInfo: action.payload.turnInfo, shouldStopTimer: false };
    case GAME_TABLE_ACTIONS.SYNC_START_TIME:
      return { ...state, gameTimer: { ...state.gameTimer, ...action.payload.gameTimer } };
    case GAME_TABLE_ACTIONS.GAME_STATE_SERV_VARS_UPDATE:
      return {
        ...state,
        gameState: gameStateServVarsUpdateReducer(action.payload, state),
        gameTimer: gameStateServVarsUpdateTimerReducer(action.payload, state),
      };
    case GAME_TABLE_ACTIONS.GAME_OBJECT_SERV_VARS_UPDATE:
      return { ...state, pawns: gameObjectServVarsUpdateReducer(action.payload, state) };
    case GAME_TABLE_ACTIONS.FORCED_POSITION_UPDATE:
      return { ...state, pawns: forcedPositionUpdateReducer(action.payload, state), shouldStopTimer: true };
    case GAME_TABLE_ACTIONS.DESTROY_GAME_OBJECT: {
      const gone = action.payload.pawnsList;
      return { ...state, pawnsList: state.pawnsList.filter((id) => !gone.includes(id)) };
    }

    case GAME_TABLE_ACTIONS.PLAYER_SERV_VAR_UPDATE:
      return { ...state, players: playerServVarsUpdateReducer(action.payload, state) };
    case GAME_TABLE_ACTIONS.SCORE_INFO: {
      const { scoreInfo } = action.payload;
      const player = playerOf(state, scoreInfo.playerId);
      return { ...state, scoreInfo, players: withPlayer(state, { ...player, score: player.score + scoreInfo.score }) };
    }
    case GAME_TABLE_ACTIONS.PLAYER_GAME_ENDED: {
      const player = state.players[action.payload.playerId];
      return player ? { ...state, players: withPlayer(state, { ...player, ...action.payload }) } : state;
    }
    default:
      return state;
  }
}

/** Pawn and match variables are merged; a player's are replaced as a whole. */
export function gameObjectServVarsUpdateReducer(
  { pawns }: GameTablePayloads['GAME_OBJECT_SERV_VARS_UPDATE'],
  state: GameTableState,
): GameTableState['pawns'] {
  return changePawns(state, pawns, (pawn, { servVars }) => ({ servVars: { ...pawn.servVars, ...servVars } }));
}

export function forcedPositionUpdateReducer(
  { pawns }: GameTablePayloads['FORCED_POSITION_UPDATE'],
  state: GameTableState,
): GameTableState['pawns'] {
  return changePawns(state, pawns, (pawn, { positionId, isKilled }) => ({
    oldPositionId: pawn.positionId,
    positionId,
    isKilled,
  }));
}

export function gameStateServVarsUpdateReducer(
  { gameState }: GameTablePayloads['GAME_STATE_SERV_VARS_UPDATE'],
  state: GameTableState,
): GameTableState['gameState'] {
  return { ...state.gameState, servVars: { ...state.gameState.servVars, ...gameState.servVars } };
}

export function gameStateServVarsUpdateTimerReducer(
  { gameTimer: { timeElapsed } }: GameTablePayloads['GAME_STATE_SERV_VARS_UPDATE'],
  state: GameTableState,
): GameTableState['gameTimer'] {
  const { totalDuration = 0 } = state.gameTimer;
  return { ...state.gameTimer, timeElapsed, timeLeftToEnd: totalDuration - timeElapsed };
}

export function playerServVarsUpdateReducer(
  { players }: GameTablePayloads['PLAYER_SERV_VAR_UPDATE'],
  state: GameTableState,
): GameTableState['players'] {
  const [first] = Object.entries(players);
  if (!first) return state.players;
  const [playerId, { servVars }] = first;
  return withPlayer(state, { ...playerOf(state, Number(playerId)), servVars });
}

function changePawns<Change>(
  state: GameTableState,
  changes: Record<string, Change>,
  change: (pawn: Pawn, by: Change) => Partial<Pawn>,
): GameTableState['pawns'] {
  const pawns = { ...state.pawns };
  for (const [id, by] of Object.entries(changes)) {
    const pawn = pawns[id];
    if (!pawn) throw new Error(`No pawn ${id} at this table`);
    pawns[id] = { ...pawn, ...change(pawn, by) };
  }
  return pawns;
}

function playerOf(state: GameTableState, playerId: number): Player {
  const player = state.players[playerId];
  if (!player) throw new Error(`No player ${playerId} at this table`);
  return player;
}

const withPlayer = (state: GameTableState, player: Player) => ({ ...state.players, [player.playerId]: player });

const noModal: GameTableModalState = { name: GAME_TABLE_MODAL.NONE, info: emptyObj };

/** The one dialog over the table. It outlives matches: only dialog updates change it. */
export function gameTableModalReducer(
  state: GameTableModalState = noModal,
  unknownAction: UnknownAction,
): GameTableModalState {
  const action = unknownAction as GameTableAction;
  switch (action.type) {
    case GAME_TABLE_ACTIONS.UPDATE_MODAL:
      return action.payload;
    case GAME_TABLE_ACTIONS.CLEAR_MODAL:
      return noModal;
    default:
      return state;
  }
}

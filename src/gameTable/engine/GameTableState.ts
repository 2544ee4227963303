import type { ServerBody } from '@/protocol/tableFrames';
import type { SERVER_MSG_TYPE } from '@/protocol/tableMessages';
import type { HOME_COLOUR } from '@/protocol/tableValues';
import type { TOOL_TIPS } from './TOOL_TIPS';

/** The server's variables for a pawn, a player or the match. All values are strings, such as "canSelect": "true". */
export type ServVars = Record<string, string>;

export interface Pawn {
  /** The id of the player. */
  owner: number;
  /** The position before the latest move. Positions are 1 to 76; `boardGeometry.ts` explains them. */
  oldPositionId: number;
  positionId: number;
  /** Currently unused. */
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
/** The server's result, with the players' results by player id. */
export type GameResult = Omit<ServerResult, 'endGameInfo'> & { endGameInfo: Record<number, PlayerResult> };

/** A tip that the server sends for display above the board. */
export interface GameTip {
  message: string;
  /** Currently unused: all tips look the same. */
  styleSelf: boolean;
  /** In milliseconds. */
  duration: number;
  /** Whether the tip replaces those that are still waiting. */
  isImmediate: boolean;
}

/** The clock of the match, in milliseconds. */
export interface GameTimer {
  /** Roughly when the match began, by this device's clock. Missing until the start is announced. */
  startTime: number;
  /** The countdown before the match. */
  startDelay: number;
  timeLeftToEnd: number;
  totalDuration: number;
  timeElapsed: number;
}

/** Suggests an emoji to a new player. */
export interface EmojiFtux {
  show: true;
  /** An `EmojiType`. */
  emojiType: number;
  /** The player at whose card the suggestion appears. Missing when there is nobody to throw at. */
  forPlayerId?: number;
  emojiId?: string;
  /** Whether to show a short explanation as well, which is done only the first time. */
  showBanner: boolean;
}

/** Seats: 1 bottom left, 2 top left, 3 top right, 4 bottom right. The player of this device is always in 1. */
export type Quadrant = 1 | 2 | 3 | 4;

/** The state of the running match. An empty record means that it was not received yet, or that there is none. */
export interface GameTableState {
  /** The player of this device. */
  userInfo: { playerId?: number };
  players: Record<number, Player>;
  colorsPlayer: Partial<Record<HOME_COLOUR, number>>;
  /** The colour of the player of this device. */
  homeColor: HOME_COLOUR;
  playerQuadMap: Record<number, Quadrant>;
  quadPlayerMap: Partial<Record<Quadrant, number>>;

  /** By pawn id, such as "g1" for green. May include the pawns of players who are out. */
  pawns: Record<string, Pawn>;
  /** The ids of the pawns that are still on the board. */
  pawnsList: string[];
  showPawnPoints: boolean;

  /** `gameState` is absent until the first snapshot and 0 until the match starts. */
  gameState: { gameState?: number; servVars: ServVars };
  gameTimer: Partial<GameTimer>;
  turnInfo: Partial<TurnInfo>;
  /** The previous turn; missing until the first turn after a snapshot. */
  prevTurnInfo?: Partial<TurnInfo>;
  /** True from the player's roll until they have picked a pawn or the next turn begins. */
  diceRolled: boolean;

  /** Empty outside tournaments. */
  tournamentInfo: Partial<TournamentInfo>;
  /** Empty until the match is over. */
  gameResult: Partial<GameResult>;
  endGameScreenVisible: boolean;

  /** Whether tips are waiting in `tipsQueue`, or are being shown. */
  triggerTipsQueue: boolean;
  /** The suggestion to show at a player's emoji button. */
  emojiFtux?: EmojiFtux;

  // No screen reads the following fields at present.
  gameTip: Partial<GameTip>;
  battleInfo: { battleType?: Snapshot['battleType'] };
  scoreInfo: Partial<ScoreInfo>;
  endGame: { endGameReason?: string };
  shouldStopTimer: boolean;
  startGameTimer: boolean;
  toolTipType: TOOL_TIPS;
  startDieRollAnim: boolean;
  countDownTime: number;
}

/** The fields that a snapshot sets; all others are reset. */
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

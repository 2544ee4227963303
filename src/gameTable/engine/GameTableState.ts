import type { ServerBody } from '@/protocol/tableFrames';
import type { SERVER_MSG_TYPE } from '@/protocol/tableMessages';
import type { HOME_COLOUR } from '@/protocol/tableValues';
import type { TOOL_TIPS } from './TOOL_TIPS';

/** The server's variables for a pawn, a player or the match. All values are strings, such as "canSelect": "true". */
export type ServVars = Record<string, string>;

export interface Pawn {
  owner: number;
  /** Positions are 1 to 76, counted from the green player's view. */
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
  /** The time on this device's clock when the match clock was at zero. */
  startTime: number;
  startDelay: number;
  timeLeftToEnd: number;
  totalDuration: number;
  timeElapsed: number;
}

/** Suggests an emoji to a new player. */
export interface EmojiFtux {
  show: true;
  emojiType: number;
  /** Missing when there is nobody to throw at. */
  forPlayerId?: number;
  emojiId?: string;
  /** Whether to show a short explanation as well, which is done only the first time. */
  showBanner: boolean;
}

/** Seats: 1 bottom left, 2 top left, 3 top right, 4 bottom right. The player of this device is always in 1. */
export type Quadrant = 1 | 2 | 3 | 4;

/** The state of the running match. An empty record means that it was not received yet, or that there is none. */
export interface GameTableState {
  userInfo: { playerId?: number };
  gameTip: Partial<GameTip>;
  battleInfo: { battleType?: Snapshot['battleType'] };
  pawns: Record<string, Pawn>;
  /** Empty outside tournaments. */
  tournamentInfo: Partial<TournamentInfo>;
  turnInfo: Partial<TurnInfo>;
  /** The previous turn; missing until the first turn after a snapshot. */
  prevTurnInfo?: Partial<TurnInfo>;
  scoreInfo: Partial<ScoreInfo>;
  players: Record<number, Player>;
  colorsPlayer: Partial<Record<HOME_COLOUR, number>>;
  homeColor: HOME_COLOUR;
  gameTimer: Partial<GameTimer>;
  /** `gameState` is absent until the first snapshot and 0 until the match starts. */
  gameState: { gameState?: number; servVars: ServVars };
  /** Empty until the match is over. */
  gameResult: Partial<GameResult>;
  endGame: { endGameReason?: string };
  /** The ids of the pawns on the board. */
  pawnsList: string[];
  showPawnPoints: boolean;
  shouldStopTimer: boolean;
  triggerTipsQueue: boolean;
  startGameTimer: boolean;
  /** Whether the player can pick a pawn: true from their roll until they have picked one. */
  diceRolled: boolean;
  endGameScreenVisible: boolean;
  toolTipType: TOOL_TIPS;
  startDieRollAnim: boolean;
  playerQuadMap: Record<number, Quadrant>;
  quadPlayerMap: Partial<Record<Quadrant, number>>;
  countDownTime: number;
  /** The suggestion to show at the player's emoji button. */
  emojiFtux?: EmojiFtux;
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

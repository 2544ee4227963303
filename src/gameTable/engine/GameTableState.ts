import type { ServerBody } from '@/protocol/tableFrames';
import type { SERVER_MSG_TYPE } from '@/protocol/tableMessages';
import type { HOME_COLOUR } from '@/protocol/tableValues';
import type { TOOL_TIPS } from './TOOL_TIPS';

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

/** Suggests to a new player an emoji for somebody at the table. */
export interface EmojiFtux {
  show: true;
  emojiType: number;
  /** Absent when there is nobody to throw at. */
  forPlayerId?: number;
  emojiId?: string;
  /** With a few words, the first time. */
  showBanner: boolean;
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
  /** Waits to be shown by the player's emoji button. */
  emojiFtux?: EmojiFtux;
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

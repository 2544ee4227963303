import { CONTEST_TYPE } from '@/protocol/lobbyValues';

const SECOND = 1_000;
const MINUTE = 60 * SECOND;

/** Opening times, counted from the server's start. Opens again after each pause, or only once without `pauseMs`. */
export interface Opening {
  firstMs: number;
  openMs: number;
  pauseMs?: number;
}

/** A kind of battle that the lobby offers. Amounts in rupees. */
export interface Template {
  id: number;
  /** The variant: 300 and 302 last 4 minutes, 303 lasts 2, 228 lasts 8 and 229 lasts 10. */
  gameId: 300 | 302 | 303 | 228 | 229;
  players: 2 | 4;
  fee: number;
  /** The winner's first. */
  prizes: number[];
  /** Prizes are discount credits, not cash. */
  paysCredits?: boolean;
  bonusAllowed?: number;
  creditsAllowed?: number;
  /** The app asks the player before it spends credits. */
  confirmsCredits?: boolean;
  /** Free battles a day for each player. */
  freePerDay?: number;
  /** How many of them count as already played today. */
  freePlayed?: number;
  /** Nobody gets another free battle today. */
  isFreeLimitGone?: boolean;
  tags?: string[];
  /** For a timed table: when it is open. */
  hours?: Opening;
  contest?: CONTEST_TYPE;
  /** For a pooling contest: when players can join. The game starts when it closes. */
  gathering?: Opening;
  showsIntro?: boolean;
  /** A status text that the tile shows now and then. */
  tileText?: { text: string; everyMs: number; seconds: number };
  /** After this time, a search ends without a match. */
  searchSeconds: number;
  /** Without guests, only real players are matched with each other. */
  hasGuests: boolean;
  cancellationDelay?: number;
  needsEverybody?: boolean;
  /** The match is cancelled because this side's connection is simulated as broken. */
  brokenConnection?: 'users' | 'guests';
  isCalledOff?: boolean;
}

const battle = { players: 2, searchSeconds: 60, hasGuests: true } as const;

/** By name, in the lobby's order. The last ones are for testing special cases. */
export const TEMPLATES = {
  duel5: { ...battle, id: 101, gameId: 300, fee: 5, prizes: [9], bonusAllowed: 1 },
  duel10: { ...battle, id: 102, gameId: 300, fee: 10, prizes: [18], bonusAllowed: 1 },
  duel10Low: { ...battle, id: 103, gameId: 302, fee: 10, prizes: [17] },
  duel50: { ...battle, id: 104, gameId: 303, fee: 50, prizes: [90], bonusAllowed: 3, tags: ['Popular'] },
  duel100: { ...battle, id: 105, gameId: 228, fee: 100, prizes: [180], bonusAllowed: 5 },
  duel500: { ...battle, id: 106, gameId: 229, fee: 500, prizes: [920] },
  duel1000: { ...battle, id: 107, gameId: 229, fee: 1_000, prizes: [1_850] },
  four20: { ...battle, id: 110, gameId: 302, players: 4, fee: 20, prizes: [72] },
  four50: {
    ...battle,
    id: 111,
    gameId: 229,
    players: 4,
    fee: 50,
    prizes: [100, 50, 30],
    tags: ['3 winners'],
  },
  free: { ...battle, id: 120, gameId: 300, fee: 0, prizes: [2], paysCredits: true, freePerDay: 5 },
  freeUsedUp: { ...battle, id: 121, gameId: 303, fee: 0, prizes: [5], paysCredits: true, freePerDay: 5, freePlayed: 5 },
  freeLimitGone: {
    ...battle,
    id: 122,
    gameId: 228,
    fee: 0,
    prizes: [10],
    paysCredits: true,
    freePerDay: 5,
    isFreeLimitGone: true,
  },
  credits: { ...battle, id: 130, gameId: 302, fee: 40, prizes: [72], creditsAllowed: 10, confirmsCredits: true },
  creditsShort: {
    ...battle,
    id: 131,
    gameId: 228,
    fee: 2_000,
    prizes: [3_700],
    creditsAllowed: 20,
    confirmsCredits: true,
  },
  creditPrize: { ...battle, id: 132, gameId: 303, fee: 10, prizes: [25], paysCredits: true },
  timedSoon: {
    ...battle,
    id: 140,
    gameId: 302,
    fee: 25,
    prizes: [48],
    hours: { firstMs: 5 * MINUTE, openMs: 10 * MINUTE, pauseMs: 5 * MINUTE },
  },
  timedOpen: {
    ...battle,
    id: 141,
    gameId: 300,
    fee: 15,
    prizes: [28],
    hours: { firstMs: -5 * MINUTE, openMs: 30 * MINUTE, pauseMs: 5 * MINUTE },
  },
  timedOver: {
    ...battle,
    id: 142,
    gameId: 300,
    fee: 15,
    prizes: [28],
    hours: { firstMs: -60 * MINUTE, openMs: 30 * MINUTE },
  },
  pooling: {
    ...battle,
    id: 150,
    gameId: 300,
    players: 4,
    fee: 10,
    prizes: [36],
    contest: CONTEST_TYPE.POOLING,
    gathering: { firstMs: 0, openMs: 3 * MINUTE, pauseMs: MINUTE },
    showsIntro: true,
  },
  instant: {
    ...battle,
    id: 151,
    gameId: 302,
    fee: 20,
    prizes: [37],
    contest: CONTEST_TYPE.INSTANT,
    tileText: { text: 'Player waiting', everyMs: 30 * SECOND, seconds: 20 },
  },
  instantAlone: {
    ...battle,
    id: 152,
    gameId: 303,
    fee: 10,
    prizes: [18],
    contest: CONTEST_TYPE.INSTANT,
    hasGuests: false,
    searchSeconds: 15,
  },
  peopleOnly: {
    ...battle,
    id: 160,
    gameId: 300,
    fee: 10,
    prizes: [18],
    hasGuests: false,
    searchSeconds: 15,
    tags: ['People only'],
  },
  slowCancel: { ...battle, id: 161, gameId: 300, fee: 10, prizes: [18], hasGuests: false, cancellationDelay: 10 },
  everybody: { ...battle, id: 162, gameId: 302, players: 4, fee: 10, prizes: [36], needsEverybody: true },
  opponentAway: {
    ...battle,
    id: 163,
    gameId: 300,
    fee: 10,
    prizes: [18],
    brokenConnection: 'guests',
    tags: ['Opponent stays away'],
  },
  ownLineBroken: {
    ...battle,
    id: 164,
    gameId: 300,
    fee: 10,
    prizes: [18],
    brokenConnection: 'users',
    tags: ['Your line breaks'],
  },
} as const satisfies Record<string, Template>;

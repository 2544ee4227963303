import { CONTEST_TYPE } from '@/protocol/lobbyValues';
import type { Entry } from './termsOf';

const SECOND_MS = 1_000;
const MINUTE_MS = 60 * SECOND_MS;

/** Opening times, counted from the server's start. Opens again after each pause, or only once without `pauseMs`. */
export interface Schedule {
  firstMs: number;
  openMs: number;
  pauseMs?: number;
}

/** A battle that the lobby offers, such as "2 players, ₹10". Amounts in rupees. */
export interface Template extends Entry {
  id: number;
  /** The variant: 300 and 302 are the same and last 4 minutes, 303 lasts 2, 228 lasts 8 and 229 lasts 10. */
  gameId: 300 | 302 | 303 | 228 | 229;
  players: 2 | 4;
  /** The winner's first. */
  prizes: number[];
  /** Prizes are discount credits, not cash. */
  paysCredits?: boolean;
  /** Free battles a day for each player. */
  freePerDay?: number;
  /** How many of them count as already played today, to show a battle that is used up. */
  freePlayed?: number;
  /** The battle is used up for all players today. */
  isFreeLimitGone?: boolean;
  tags?: string[];
  hours?: Schedule;
  contest?: CONTEST_TYPE;
  /** For a pooling contest: when players gather. The matches start when this time ends. A join ends a pause early. */
  gathering?: Schedule;
  /** The app explains contests to the player before the first one. */
  showsIntro?: boolean;
  /** After this time, a search ends without a match. */
  searchSeconds: number;
  /** Whether made-up opponents join a search with too few players. */
  hasGuests: boolean;
  /** After this many seconds, the player can cancel the search. */
  cancellationDelay?: number;
  /** All players must be online at the start: the app gives up the search if the connection is lost for too long. */
  needsEverybody?: boolean;
  /** The match is cancelled because this side's connection is simulated as broken. */
  brokenConnection?: 'users' | 'guests';
  isCalledOff?: boolean;
  /** The lobby only lists it for players with `seesTestBattles`. All players can join it by its id. */
  isForTests?: true;
}

const defaults = { players: 2, searchSeconds: 60, hasGuests: true } as const;
const forTests = { ...defaults, isForTests: true } as const;

/** By name, in the lobby's order. Without `creditsAllowed`, credits may pay the usual share (`termsOf.ts`). */
export const TEMPLATES = {
  duel5: { ...defaults, id: 101, gameId: 300, fee: 5, prizes: [9], bonusAllowed: 1 },
  duel10: { ...defaults, id: 102, gameId: 300, fee: 10, prizes: [18], bonusAllowed: 1 },
  duel50: { ...defaults, id: 104, gameId: 303, fee: 50, prizes: [90], bonusAllowed: 3, tags: ['Popular'] },
  duel100: { ...defaults, id: 105, gameId: 228, fee: 100, prizes: [180], bonusAllowed: 5 },
  duel500: { ...defaults, id: 106, gameId: 229, fee: 500, prizes: [920] },
  duel1000: { ...defaults, id: 107, gameId: 229, fee: 1_000, prizes: [1_850] },
  four10: { ...defaults, id: 162, gameId: 302, players: 4, fee: 10, prizes: [36] },
  four20: { ...defaults, id: 110, gameId: 302, players: 4, fee: 20, prizes: [72] },
  four50: {
    ...defaults,
    id: 111,
    gameId: 229,
    players: 4,
    fee: 50,
    prizes: [100, 50, 30],
    tags: ['3 winners'],
  },
  free: { ...defaults, id: 120, gameId: 300, fee: 0, prizes: [2], paysCredits: true, freePerDay: 5 },
  freeUsedUp: {
    ...defaults,
    id: 121,
    gameId: 303,
    fee: 0,
    prizes: [5],
    paysCredits: true,
    freePerDay: 5,
    freePlayed: 5,
  },
  freeLimitGone: {
    ...defaults,
    id: 122,
    gameId: 228,
    fee: 0,
    prizes: [10],
    paysCredits: true,
    freePerDay: 5,
    isFreeLimitGone: true,
  },
  credits: { ...defaults, id: 130, gameId: 302, fee: 40, prizes: [72], creditsAllowed: 10, confirmsCredits: true },
  creditsShort: {
    ...defaults,
    id: 131,
    gameId: 228,
    fee: 2_000,
    prizes: [3_700],
    creditsAllowed: 20,
    confirmsCredits: true,
  },
  creditPrize: { ...defaults, id: 132, gameId: 303, fee: 10, prizes: [25], paysCredits: true },
  timedSoon: {
    ...defaults,
    id: 140,
    gameId: 302,
    fee: 25,
    prizes: [48],
    hours: { firstMs: 5 * MINUTE_MS, openMs: 10 * MINUTE_MS, pauseMs: 5 * MINUTE_MS },
  },
  timedOpen: {
    ...defaults,
    id: 141,
    gameId: 300,
    fee: 15,
    prizes: [28],
    hours: { firstMs: -5 * MINUTE_MS, openMs: 30 * MINUTE_MS, pauseMs: 5 * MINUTE_MS },
  },
  timedOver: {
    ...defaults,
    id: 142,
    gameId: 300,
    fee: 15,
    prizes: [28],
    hours: { firstMs: -60 * MINUTE_MS, openMs: 30 * MINUTE_MS },
  },
  pooling: {
    ...defaults,
    id: 150,
    gameId: 300,
    players: 4,
    fee: 10,
    prizes: [36],
    contest: CONTEST_TYPE.POOLING,
    gathering: { firstMs: 0, openMs: 3 * MINUTE_MS, pauseMs: MINUTE_MS },
    showsIntro: true,
  },
  instant: {
    ...defaults,
    id: 151,
    gameId: 302,
    fee: 20,
    prizes: [37],
    contest: CONTEST_TYPE.INSTANT,
  },
  instantAlone: {
    ...forTests,
    id: 152,
    gameId: 303,
    fee: 10,
    prizes: [18],
    contest: CONTEST_TYPE.INSTANT,
    hasGuests: false,
    searchSeconds: 15,
  },
  peopleOnly: {
    ...defaults,
    id: 160,
    gameId: 300,
    fee: 10,
    prizes: [18],
    hasGuests: false,
    searchSeconds: 15,
    tags: ['People only'],
  },
  slowCancel: { ...forTests, id: 161, gameId: 300, fee: 10, prizes: [18], hasGuests: false, cancellationDelay: 10 },
  opponentAway: {
    ...forTests,
    id: 163,
    gameId: 300,
    fee: 10,
    prizes: [18],
    brokenConnection: 'guests',
    tags: ['Opponent stays away'],
  },
  ownConnectionBroken: {
    ...forTests,
    id: 164,
    gameId: 300,
    fee: 10,
    prizes: [18],
    brokenConnection: 'users',
    tags: ['Your line breaks'],
  },
} as const satisfies Record<string, Template>;

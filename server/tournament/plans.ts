import type { MatchSettings } from '../match/matchSettings';
import type { Entry } from '../matchmaking/termsOf';

const SECOND = 1_000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;

/** A tournament as it is announced. Amounts in rupees. */
export interface Plan extends Entry {
  name: string;
  desc: string;
  /** The variant of the game, only for the app: matches last 4 minutes, unless `settings` changes that. */
  gameId: number;
  /** For the players of the final, the winner's first. */
  prizes: number[];
  /** Prizes are discount credits, not cash. */
  paysCredits?: boolean;
  isGuaranteed?: boolean;
  seats: number;
  waitlistSeats?: number;
  /** How many guests have seats from the beginning. At the start of the first round, more take the free seats. */
  guests: number;
  waitingGuests?: number;
  /** One player of each table reaches the next round. */
  tableSize: 2 | 4;
  /** From the announcement to the registration. */
  opensInMs: number;
  registrationMs: number;
  /** From the end of the registration to the first round. */
  pauseMs: number;
  /** From one round to the next. The matches end a little earlier. */
  roundMs: number;
  settings?: Partial<MatchSettings>;
  /** Announced again once it is over. */
  isRepeated?: boolean;
  /**
   * If set, the next one starts this long after the last, or a multiple of that. Otherwise it is announced again with
   * the same durations.
   */
  cycleMs?: number;
}

const defaults = {
  gameId: 300,
  seats: 64,
  guests: 40,
  tableSize: 4,
  opensInMs: 0,
  registrationMs: 2 * HOUR,
  pauseMs: 10 * MINUTE,
  roundMs: 8 * MINUTE,
  isRepeated: true,
  cycleMs: 3 * HOUR,
} as const;

/** Starts a tournament 25 minutes after the one with the previous number, so that a player can join them all. */
const inTurn = (turn: number) => ({ registrationMs: defaults.registrationMs + turn * 25 * MINUTE });

/** For tournaments that last only minutes, so that you can try one from registration to prize. */
const short = {
  ...defaults,
  registrationMs: 2 * MINUTE,
  pauseMs: 15 * SECOND,
  roundMs: 100 * SECOND,
  cycleMs: undefined,
  settings: {
    matchMs: 60 * SECOND,
    turnMs: 8 * SECOND,
    extraTimeMs: 5 * SECOND,
    arrivalMs: 15 * SECOND,
    botDelayMs: [300, 1_000],
  },
} satisfies Partial<Plan>;

/** The tournaments that the server announces when it starts, in the order of the app's list. */
export const PLANS = {
  sprint: {
    ...short,
    name: 'Sprint Cup',
    desc: 'Three quick rounds, with only 8 seconds a turn',
    fee: 0,
    prizes: [20, 10, 5],
    paysCredits: true,
    guests: 58,
    // With four people, a match can take twice as long as its clock: extra time and last turns are added.
    roundMs: 130 * SECOND,
  },
  trio: {
    ...short,
    name: 'Trio Cup',
    desc: 'Three players, two rounds, one bye, 8 seconds a turn',
    fee: 5,
    prizes: [12],
    seats: 3,
    guests: 1,
    tableSize: 2,
  },
  free: { ...defaults, name: 'Free Roll', desc: 'No buy-in', fee: 0, prizes: [100, 50, 25], paysCredits: true },
  paid: {
    ...defaults,
    ...inTurn(1),
    name: 'Gold Rush',
    desc: 'The big one',
    fee: 25,
    bonusAllowed: 5,
    prizes: [700, 350, 150],
    isGuaranteed: true,
  },
  credits: {
    ...defaults,
    ...inTurn(2),
    name: 'Credit Clash',
    desc: 'Your discount credits pay a part',
    fee: 50,
    confirmsCredits: true,
    prizes: [1_400, 700, 300],
  },
  unaffordable: {
    ...defaults,
    ...inTurn(3),
    name: 'High Rollers',
    desc: 'For the few',
    fee: 2_500,
    creditsAllowed: 20,
    confirmsCredits: true,
    prizes: [70_000, 35_000, 15_000],
  },
  waitlist: {
    ...defaults,
    ...inTurn(4),
    name: 'Full House',
    desc: 'All seats are taken, but somebody may still leave',
    fee: 10,
    prizes: [300, 150],
    guests: 64,
    waitlistSeats: 5,
    waitingGuests: 3,
  },
  waitlistFull: {
    ...defaults,
    ...inTurn(5),
    name: 'Packed House',
    desc: 'Everybody wants to be in this one',
    fee: 10,
    prizes: [300, 150],
    guests: 64,
    waitlistSeats: 5,
    waitingGuests: 5,
  },
  soon: {
    ...defaults,
    ...inTurn(6),
    name: 'Early Bird',
    desc: 'Registration opens a little later than for the others',
    fee: 10,
    prizes: [300, 150],
    guests: 0,
    opensInMs: 5 * MINUTE,
  },
} as const satisfies Record<string, Plan>;

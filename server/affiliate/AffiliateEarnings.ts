import type { Clock } from '../clock';
import { cashOf, type FinishedGames } from '../games/FinishedGames';
import { startOfDay } from '../indianTime';
import type { Referrals } from '../login/referrals';
import type { Affiliates } from './affiliates';

/** The app uses the same numbers. "Casual" is this game. */
export const GAME_TYPE = { fantasy: 0, casual: 1 } as const;
/** The kinds of this game. For fantasy matches, the variant is the sport instead. */
export const VARIANTS = { battle: 1, tournament: 2 } as const;
export const PAYOUT_PERCENTAGE = 10;
const TDS_PERCENTAGE = 5;

const DAY_MS = 86_400_000;
const HOUR_MS = 3_600_000;
/** For the invented fantasy matches: the teams, and what each follower pays and wins, in paise. */
const TEAMS = ['MUM', 'CHE', 'DEL', 'KOL', 'BLR', 'HYD', 'JAI', 'LKO'];
const FANTASY_FEE = 49_00;
const FANTASY_PRIZE = 20_00;

/** What an affiliate earned from one game of a follower, or from one fantasy match. Amounts in paise. */
export interface Earning {
  /** When the game or match ended. */
  at: number;
  gameType: number;
  variant: number;
  /** User ids. */
  followers: number[];
  /** The entry fees that these followers paid in cash and credits, and what they won. */
  buyIn: number;
  winnings: number;
  /** The affiliate's share before tax, and the tax on it. */
  gross: number;
  tds: number;
}

export interface FantasyMatch extends Earning {
  id: number;
  teamA: string;
  teamB: string;
  startsAt: number;
  isSettled: boolean;
}

interface Dependencies {
  clock: Clock;
  affiliates: Affiliates;
  referrals: Referrals;
  finishedGames: FinishedGames;
}

/** Returns the affiliate's share of an entry fee. Each share is rounded on its own, so that all totals agree. */
function shareOf(buyIn: number) {
  const gross = Math.round((buyIn * PAYOUT_PERCENTAGE) / 100);
  return { buyIn, gross, tds: Math.round((gross * TDS_PERCENTAGE) / 100) };
}

/** The single record of what affiliates have earned from their followers' entry fees. */
export class AffiliateEarnings {
  private readonly games = new Map<number, Earning[]>();
  private readonly matches = new Map<number, FantasyMatch[]>();
  private matchCount = 0;

  constructor(private readonly world: Dependencies) {
    const { affiliates, clock, finishedGames, referrals } = world;
    finishedGames.onGameSettled(({ userId, kind, reference, cashPaid }) => {
      const { inviterId, kind: relation } = referrals.invitationOf(userId) ?? {};
      if (!inviterId || relation !== 'follower' || cashPaid <= 0) return;
      // Followers stay with an affiliate whom support has disabled, but no longer earn them anything.
      if (affiliates.statusOf(inviterId) !== 'ACCEPTED') return;
      const game = finishedGames.of(userId).find((played) => played.reference === reference);
      const earning: Earning = {
        ...shareOf(cashPaid),
        at: clock.now(),
        gameType: GAME_TYPE.casual,
        variant: VARIANTS[kind],
        followers: [userId],
        winnings: game ? cashOf(game.prize) : 0,
      };
      this.games.set(inviterId, [...(this.games.get(inviterId) ?? []), earning]);
    });
  }

  /** Returns all earnings of an affiliate, newest first. */
  of = (userId: number): Earning[] =>
    [...(this.games.get(userId) ?? []), ...this.matchesOf(userId, true)].sort((one, other) => other.at - one.at);

  /** Returns the earnings since midnight in India. */
  today = (userId: number) => this.of(userId).filter(({ at }) => at >= startOfDay(this.world.clock.now()));

  matchesOf = (userId: number, isSettled: boolean): FantasyMatch[] =>
    (this.matches.get(userId) ?? []).filter((match) => match.isSettled === isSettled);

  /** Adds invented fantasy matches for tests: this server has no real ones, as fantasy is played in another app. */
  addMatches(userId: number, { closed = 0, open = 0 }: { closed?: number; open?: number }) {
    const { clock, referrals } = this.world;
    const now = clock.now();
    const added = Array.from({ length: closed + open }, (_, index): FantasyMatch => {
      this.matchCount += 1;
      const isSettled = index < closed;
      const startsAt = isSettled ? now - (index + 1) * DAY_MS : now + (index - closed + 1) * HOUR_MS;
      const followers = referrals.invitedBy(userId, 'follower').slice(0, 1 + (index % 3));
      return {
        ...shareOf(isSettled ? followers.length * FANTASY_FEE : 0),
        id: this.matchCount,
        teamA: TEAMS[index % TEAMS.length] ?? '',
        teamB: TEAMS[(index + 3) % TEAMS.length] ?? '',
        startsAt,
        at: startsAt + 4 * HOUR_MS,
        gameType: GAME_TYPE.fantasy,
        // One of the three sports.
        variant: (index % 3) + 1,
        followers,
        winnings: isSettled ? followers.length * FANTASY_PRIZE : 0,
        isSettled,
      };
    });
    this.matches.set(userId, [...(this.matches.get(userId) ?? []), ...added]);
  }
}

export function sumOf(earnings: Earning[]) {
  const total = (field: 'buyIn' | 'winnings' | 'gross' | 'tds') =>
    earnings.reduce((sum, earning) => sum + earning[field], 0);
  return {
    followers: new Set(earnings.flatMap(({ followers }) => followers)).size,
    buyIn: total('buyIn'),
    winnings: total('winnings'),
    gross: total('gross'),
    tds: total('tds'),
    net: total('gross') - total('tds'),
  };
}

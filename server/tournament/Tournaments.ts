import type { SeenTerms } from '@/protocol/lobbyRecords';
import { UserTournamentState } from '@/protocol/lobbyValues';
import type { NextRound } from '../matchmaking/Searches';
import { PLANS, type Plan } from './plans';
import { type NextMatchEvent, type RoundEvent, Tournament, type TournamentWorld } from './Tournament';

/** Larger than 32 bits can hold, like the ids in production. */
const FIRST_ID = 5_000_000_001;
/** How long a finished tournament stays in the list of its players. */
const LISTED_MS = 10 * 60_000;

type RoundListener = (userId: number, event: RoundEvent, tournament: Tournament) => void;

/** Returns the tournament's position in the list, which it keeps when it is announced again. */
const positionOf = (plan: Plan) => Object.values<Plan>(PLANS).findIndex(({ name }) => name === plan.name);

/** Returns the plan for the next time. With a cycle, only the registration gets another length. */
function nextPlan({ plan, startsAt }: Tournament, now: number): Plan {
  const { cycleMs, opensInMs, pauseMs } = plan;
  if (!cycleMs) return plan;
  const earliestStart = now + opensInMs + pauseMs;
  const cycles = Math.max(1, Math.ceil((earliestStart - startsAt) / cycleMs));
  return { ...plan, registrationMs: startsAt + cycles * cycleMs - earliestStart };
}

/** All tournaments since the server started. Also makes sure that nobody has to play in two places at once. */
export class Tournaments {
  private readonly list: { tournament: Tournament; overAt?: number }[] = [];
  private readonly listeners: RoundListener[] = [];

  constructor(private readonly world: TournamentWorld) {
    for (const plan of Object.values(PLANS)) this.announce(plan);
  }

  onRound(listener: RoundListener) {
    this.listeners.push(listener);
  }

  announce(plan: Plan): Tournament {
    const notify: RoundListener = (userId, event, tournament) => {
      for (const listener of this.listeners) listener(userId, event, tournament);
    };
    const onOver = () => {
      entry.overAt = this.world.clock.now();
      if (plan.isRepeated) this.announce(nextPlan(entry.tournament, entry.overAt));
    };
    const id = FIRST_ID + this.list.length;
    const entry: (typeof this.list)[number] = { tournament: new Tournament(this.world, id, plan, notify, onOver) };
    this.list.push(entry);
    return entry.tournament;
  }

  /** Returns why the user cannot join, if so. Joining twice succeeds and charges once, as a response may get lost. */
  join(userId: number, tournament: Tournament, seen: SeenTerms = {}): string | undefined {
    if (this.activeFor(userId).includes(tournament)) return undefined;
    return this.conflictWith(userId, tournament) ?? tournament.join(userId, seen);
  }

  /** Returns why the app should not offer to join now, apart from a lack of money. */
  blockReason(userId: number, tournament: Tournament, seen: SeenTerms): string | undefined {
    // The user may have joined on another device.
    if (this.activeFor(userId).includes(tournament)) return 'You have joined this tournament already.';
    return this.conflictWith(userId, tournament) ?? tournament.blockReason(userId, seen);
  }

  private conflictWith(userId: number, tournament: Tournament): string | undefined {
    const other = this.activeFor(userId).find((joined) => joined !== tournament && joined.overlaps(tournament));
    if (other) return `You have joined ${other.plan.name}, which is played at the same time.`;
    if (this.world.searches.busyUntil(userId) > tournament.startsAt) {
      return 'Your battle could still be running when this tournament starts.';
    }
    return undefined;
  }

  /** Returns the next round that the player may be called to. */
  nextRoundOf(userId: number): NextRound | undefined {
    const rounds = this.activeFor(userId).map(({ plan: { name }, nextStartsAt: startsAt }) => ({ name, startsAt }));
    return rounds.sort((one, other) => one.startsAt - other.startsAt)[0];
  }

  private activeFor = (userId: number) =>
    this.list.map(({ tournament }) => tournament).filter((tournament) => tournament.mayHaveToPlay(userId));

  /** Finds a tournament. The app sends ids as strings, the control commands as numbers. */
  find = (id: unknown): Tournament | undefined =>
    this.list.find(({ tournament }) => tournament.id === Number(id))?.tournament;

  /** Returns the latest tournament with a seat for the user whose rounds have begun. */
  lastPlayedBy = (userId: number): Tournament | undefined =>
    this.list
      .map(({ tournament }) => tournament)
      .filter((tournament) => tournament.currentRoundNo > 0 && tournament.hasSeat(userId))
      .sort((one, other) => other.startsAt - one.startsAt)[0];

  /**
   * Returns the tournaments for the user's list: all current ones, and for some minutes those that they had joined.
   */
  listFor(userId: number): Tournament[] {
    const isShown = ({ tournament, overAt }: (typeof this.list)[number]) =>
      overAt === undefined ||
      (this.world.clock.now() - overAt < LISTED_MS &&
        tournament.standingOf(userId).userState !== UserTournamentState.NOT_JOINED);
    return this.list
      .filter(isShown)
      .map(({ tournament }) => tournament)
      .sort((one, other) => positionOf(one.plan) - positionOf(other.plan));
  }

  /** Returns the user's current event, a bye only once; undefined during a search or a battle, which it would cover. */
  takeEventFor(userId: number): { event: NextMatchEvent; tournament: Tournament } | undefined {
    if (this.world.searches.statusOf(userId).state !== 'idle') return undefined;
    // An open table comes first, because the player would lose its round.
    const atTable = this.list.find(({ tournament }) => tournament.hasTableFor(userId));
    for (const { tournament } of atTable ? [atTable] : this.list) {
      const event = tournament.takeEventFor(userId);
      if (event) return { event, tournament };
    }
    return undefined;
  }
}

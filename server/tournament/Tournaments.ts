import type { SeenTerms } from '@/protocol/lobbyRecords';
import type { NextRound } from '../matchmaking/Searches';
import { PLANS, type Plan } from './plans';
import { type RoundEvent, Tournament, type TournamentWorld } from './Tournament';

/** Larger than 32 bits can hold, like the ids in production. */
const FIRST_ID = 5_000_000_001;
/** How long a finished tournament stays in the list of its players. */
const LISTED_MS = 10 * 60_000;

type RoundListener = (userId: number, event: RoundEvent, tournament: Tournament) => void;

/** A tournament that is announced again keeps its place in the list. */
const placeOf = (plan: Plan) => Object.values<Plan>(PLANS).findIndex(({ name }) => name === plan.name);

/** All tournaments since the server started. */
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
    const entry: (typeof this.list)[number] = {
      tournament: new Tournament(
        this.world,
        FIRST_ID + this.list.length,
        plan,
        (userId, event, tournament) => {
          for (const listener of this.listeners) listener(userId, event, tournament);
        },
        () => {
          entry.overAt = this.world.clock.now();
          if (plan.isRepeated) this.announce(plan);
        },
      ),
    };
    this.list.push(entry);
    return entry.tournament;
  }

  /** Returns why the user cannot join, if so. Nobody pays for a table that they would miss because of another one. */
  join(userId: number, tournament: Tournament, seen: SeenTerms = {}): string | undefined {
    if (this.awaiting(userId).includes(tournament)) return undefined;
    return this.otherMatch(userId, tournament) ?? tournament.join(userId, seen);
  }

  /** Returns why the user cannot join now, apart from a lack of money. */
  blockReason(userId: number, tournament: Tournament, seen: SeenTerms): string | undefined {
    // Perhaps on another device.
    if (this.awaiting(userId).includes(tournament)) return 'You have joined this tournament already.';
    return this.otherMatch(userId, tournament) ?? tournament.blockReason(userId, seen);
  }

  private otherMatch(userId: number, tournament: Tournament): string | undefined {
    const other = this.awaiting(userId).find((one) => one !== tournament && one.overlaps(tournament));
    if (other) return `You have joined ${other.plan.name}, which is played at the same time.`;
    if (this.world.searches.busyUntil(userId) > tournament.startsAt) {
      return 'Your battle could still be running when this tournament starts.';
    }
    return undefined;
  }

  /** Returns the next round that the player will be called to. */
  nextRoundOf(userId: number): NextRound | undefined {
    const rounds = this.awaiting(userId).map(({ plan: { name }, nextStartsAt: startsAt }) => ({ name, startsAt }));
    return rounds.sort((one, other) => one.startsAt - other.startsAt)[0];
  }

  private awaiting = (userId: number) =>
    this.list.map(({ tournament }) => tournament).filter((tournament) => tournament.awaits(userId));

  /** Ids arrive as numbers or as strings. */
  find = (id: unknown): Tournament | undefined =>
    this.list.find(({ tournament }) => tournament.id === Number(id))?.tournament;

  /** Returns the tournaments that the player's list shows. */
  for(userId: number): Tournament[] {
    const isShown = ({ tournament, overAt }: (typeof this.list)[number]) =>
      overAt === undefined ||
      (this.world.clock.now() - overAt < LISTED_MS && tournament.standingOf(userId).userState !== 0);
    return this.list
      .filter(isShown)
      .map(({ tournament }) => tournament)
      .sort((one, other) => placeOf(one.plan) - placeOf(other.plan));
  }

  /** Returns the player's current update; undefined during a search or a cash match, which it would cover. */
  takeEventFor(userId: number): { event: RoundEvent; tournament: Tournament } | undefined {
    if (this.world.searches.statusOf(userId).state !== 'idle') return undefined;
    // An open table comes first, because the player would lose its round.
    const atTable = this.list.find(({ tournament }) => tournament.hasTableFor(userId));
    for (const { tournament } of atTable ? [atTable] : this.list) {
      const event = tournament.takeEventFor(userId);
      if (event) return { event, tournament };
    }
    return undefined;
  }

  /** Returns a result that the player has not seen, once. It must not replace a table that is waiting for them. */
  takeMissedResultFor(userId: number): { event: RoundEvent; tournament: Tournament } | undefined {
    const { searches, tables } = this.world;
    if (searches.statusOf(userId).state !== 'idle' || tables.seatOf(userId, 'tournament')) return undefined;
    for (const { tournament } of this.list) {
      const socketPath = tournament.takeMissedTable(userId);
      if (socketPath) return { event: { what: 'table', socketPath }, tournament };
    }
    return undefined;
  }
}

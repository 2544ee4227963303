import type { SeenTerms } from '@/protocol/lobbyRecords';
import type { DueRound } from '../matchmaking/Searches';
import { PLANS, type Plan } from './plans';
import { type RoundNews, Tournament, type TournamentWorld } from './Tournament';

/** Above what 32 bits can hold, like the ids that the app will meet. */
const FIRST_ID = 5_000_000_001;
/** How long who took part still finds a tournament that is over. */
const KEPT_MS = 10 * 60_000;

type RoundListener = (userId: number, news: RoundNews, tournament: Tournament) => void;

/** A cup that is announced again keeps its place in the list. */
const placeOf = (plan: Plan) => Object.values<Plan>(PLANS).findIndex(({ name }) => name === plan.name);

/** All tournaments of this run. */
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
        (userId, news, tournament) => {
          for (const tell of this.listeners) tell(userId, news, tournament);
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

  /** Answers what stops it. Nobody pays for a table that another one would keep them from. */
  join(userId: number, wanted: Tournament, seen: SeenTerms = {}): string | undefined {
    if (this.awaiting(userId).includes(wanted)) return undefined;
    return this.otherMatch(userId, wanted) ?? wanted.join(userId, seen);
  }

  /** Why the user cannot join now, however much money there is. */
  hindrance(userId: number, wanted: Tournament, seen: SeenTerms): string | undefined {
    // On another device, perhaps.
    if (this.awaiting(userId).includes(wanted)) return 'You have joined this tournament already.';
    return this.otherMatch(userId, wanted) ?? wanted.hindrance(userId, seen);
  }

  private otherMatch(userId: number, wanted: Tournament): string | undefined {
    const other = this.awaiting(userId).find((one) => one !== wanted && one.overlaps(wanted));
    if (other) return `You have joined ${other.plan.name}, which is played at the same time.`;
    if (this.world.searches.busyUntil(userId) > wanted.startsAt) {
      return 'Your battle could still be running when this tournament starts.';
    }
    return undefined;
  }

  /** The next table that a player is called to. */
  dueRoundOf(userId: number): DueRound | undefined {
    const rounds = this.awaiting(userId).map(({ plan: { name }, nextStartsAt: startsAt }) => ({ name, startsAt }));
    return rounds.sort((one, other) => one.startsAt - other.startsAt)[0];
  }

  private awaiting = (userId: number) =>
    this.list.map(({ tournament }) => tournament).filter((tournament) => tournament.awaits(userId));

  /** Ids come as numbers or as texts. */
  find = (id: unknown): Tournament | undefined =>
    this.list.find(({ tournament }) => tournament.id === Number(id))?.tournament;

  /** What a player's list shows. */
  for(userId: number): Tournament[] {
    const isShown = ({ tournament, overAt }: (typeof this.list)[number]) =>
      overAt === undefined ||
      (this.world.clock.now() - overAt < KEPT_MS && tournament.standingOf(userId).userState !== 0);
    return this.list
      .filter(isShown)
      .map(({ tournament }) => tournament)
      .sort((one, other) => placeOf(one.plan) - placeOf(other.plan));
  }

  /** What a player hears who asks again; nothing while a cash match is searched or played, which it would cover. */
  takeNewsFor(userId: number): { news: RoundNews; tournament: Tournament } | undefined {
    if (this.world.searches.statusOf(userId).state !== 'idle') return undefined;
    // An open table comes first: its round would be lost.
    const atTable = this.list.find(({ tournament }) => tournament.hasTableFor(userId));
    for (const { tournament } of atTable ? [atTable] : this.list) {
      const news = tournament.takeNewsFor(userId);
      if (news) return { news, tournament };
    }
    return undefined;
  }

  /** A result that the player has not seen, once; it must not take the place of a table that waits. */
  takeMissedFor(userId: number): { news: RoundNews; tournament: Tournament } | undefined {
    const { searches, tables } = this.world;
    if (searches.statusOf(userId).state !== 'idle' || tables.seatOf(userId, 'tournament')) return undefined;
    for (const { tournament } of this.list) {
      const socketPath = tournament.takeMissedTable(userId);
      if (socketPath) return { news: { what: 'table', socketPath }, tournament };
    }
    return undefined;
  }
}

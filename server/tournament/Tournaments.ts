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
  private readonly startedAt: number;

  constructor(private readonly world: TournamentWorld) {
    this.startedAt = world.clock.now();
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
        this.onBeat(plan),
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

  /** With a pause that lets the first round begin on the plan's beat. */
  private onBeat(plan: Plan): Plan {
    const { beat, roundMs, pauseMs, opensInMs } = plan;
    if (beat === undefined) return plan;
    const late = this.world.clock.now() + opensInMs - this.startedAt - beat * roundMs;
    return { ...plan, pauseMs: pauseMs + (((-late % roundMs) + roundMs) % roundMs) };
  }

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

  /** What a player hears who asks again; nothing while a cash match is played, which it would cover. */
  takeNewsFor(userId: number): { news: RoundNews; tournament: Tournament } | undefined {
    if (this.world.tables.seatOf(userId, 'battle')) return undefined;
    // An open table comes first: its round would be lost.
    const atTable = this.list.find(({ tournament }) => tournament.hasTableFor(userId));
    for (const { tournament } of atTable ? [atTable] : this.list) {
      const news = tournament.takeNewsFor(userId);
      if (news) return { news, tournament };
    }
    return undefined;
  }
}

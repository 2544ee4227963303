import type { SeenTerms } from '@/protocol/lobbyRecords';
import { TournamentState, UserTournamentState } from '@/protocol/lobbyValues';
import type { OpenedTable } from '../control/contract';
import type { FinishedGames } from '../games/FinishedGames';
import { chargeEntryFee, returnEntryFees } from '../ledger/entryFee';
import { inPaise } from '../ledger/ledger';
import { TOURNAMENT_WON } from '../ledger/reasons';
import type { Match } from '../match/Match';
import { prizePool } from '../match/prizePool';
import type { TournamentRound as MatchRound, Outcome, Person } from '../match/tableView';
import { entryRefusal } from '../matchmaking/entryRefusal';
import type { Searches, SearchWorld } from '../matchmaking/Searches';
import { termsNews, termsNow } from '../matchmaking/seenTerms';
import { termsOf } from '../matchmaking/termsOf';
import { tournamentReference } from './pastTournaments';
import type { Plan } from './plans';
import { SeatList } from './SeatList';

/** The last seconds before a round: results are read, and nobody plays any more. */
const BREAK_MS = 10_000;
/** How long before the first round its players are told. */
const NOTICE_MS = 60_000;

/** What one player is told; `startsAt` is the next round's. */
export type RoundNews =
  | { what: 'soon'; startsAt: number }
  | { what: 'table'; socketPath: string }
  | { what: 'bye'; startsAt: number }
  | { what: 'ended' };

export interface TournamentWorld extends SearchWorld {
  finishedGames: FinishedGames;
  searches: Searches;
}

type Tell = (userId: number, news: RoundNews, tournament: Tournament) => void;

interface RoundTable {
  people: Person[];
  /** Missing while only the server's own players sit there: chance decides. */
  battleId?: string;
  seats?: OpenedTable['seats'];
  winner?: Person;
}

const pick = <Item>(list: Item[]) => list[Math.floor(Math.random() * list.length)] as Item;

/** One tournament from its registration to its prizes. */
export class Tournament {
  readonly opensAt: number;
  readonly registrationEndsAt: number;
  readonly startsAt: number;
  readonly totalRounds: number;
  private readonly seatList: SeatList;
  /** Who still plays, from the start on. */
  private field: Person[] = [];
  private tables: RoundTable[] = [];
  private bye?: Person;
  private readonly hadBye = new Set<number>();
  /** Whose bye is still to be told: its dialog would cover a running turn, or nobody is there to see it. */
  private untoldBye?: number;
  /** The tables where somebody has lost by staying away. The result there tells what has become of the tournament. */
  private readonly missed = new Map<number, { match: Match; socketPath: string }>();
  private readonly prizes = new Map<number, number>();
  private roundNo = 0;
  private end?: 'settled' | 'cancelled';

  constructor(
    private readonly world: TournamentWorld,
    readonly id: number,
    readonly plan: Plan,
    private readonly tell: Tell,
    private readonly onOver: () => void = () => {},
  ) {
    const { clock } = world;
    this.seatList = new SeatList(plan);
    this.opensAt = clock.now() + plan.opensInMs;
    this.registrationEndsAt = this.opensAt + plan.registrationMs;
    this.startsAt = this.registrationEndsAt + plan.pauseMs;
    this.totalRounds = roundsFor(plan.seats, plan.tableSize);
    clock.at(this.registrationEndsAt, () => !this.end && this.sendAway(this.seatList.waitingUsers));
    clock.at(this.startsAt - this.noticeMs, () => this.announce());
    clock.at(this.startsAt, () => this.start());
  }

  get state(): TournamentState {
    const now = this.world.clock.now();
    if (this.end) return this.end === 'settled' ? TournamentState.SETTLED : TournamentState.CANCELLED;
    if (this.roundNo > 0) return TournamentState.TS_ONGOING;
    if (now < this.opensAt) return TournamentState.LIVE;
    return now < this.registrationEndsAt ? TournamentState.REGISTRATION_STARTED : TournamentState.REGISTRATION_ENDED;
  }

  private get noticeMs() {
    return Math.min(NOTICE_MS, this.plan.pauseMs);
  }

  get isOver() {
    return this.end !== undefined;
  }

  get seats() {
    const { counts } = this.seatList;
    // At the start the server's own players take what is left.
    return this.roundNo > 0 ? { ...counts, filledSeats: counts.totalSeats } : counts;
  }

  roundName = (roundNo: number) => {
    if (roundNo === this.totalRounds) return 'Final';
    return roundNo === this.totalRounds - 1 && roundNo > 1 ? 'Semi-final' : `Round ${roundNo}`;
  };

  standingOf(userId: number) {
    const userWaitlistNumber = this.seatList.waitlistNumber(userId);
    const prize = this.prizes.get(userId) ?? 0;
    const stateOf = () => {
      if (!this.seatList.has(userId)) return UserTournamentState.NOT_JOINED;
      if (this.end === 'cancelled' || (this.end && prize > 0)) return UserTournamentState.USER_SETTLED;
      if (userWaitlistNumber > 0) return UserTournamentState.IN_WAITLIST;
      const isOut = this.roundNo > 0 && !this.isStillIn(userId);
      return isOut ? UserTournamentState.ELIMINATED : UserTournamentState.JOINED;
    };
    const userState = stateOf();
    return {
      userState,
      userWaitlistNumber,
      isEliminated: userState === UserTournamentState.ELIMINATED,
      isTournamentWinner: prize > 0,
      winAmount: prize,
    };
  }

  /** Whether the player may still be called to one of its tables. */
  awaits(userId: number): boolean {
    if (this.end) return false;
    if (this.seatList.hasSeat(userId)) return this.isStillIn(userId);
    // A seat can still become free.
    return this.seatList.has(userId) && this.state === TournamentState.REGISTRATION_STARTED;
  }

  overlaps = (other: Tournament) => this.startsAt < other.endsAt && other.startsAt < this.endsAt;

  /** Why nobody, or not who has read this, can join now, whatever the purse holds. */
  hindrance(userId: number, seen: SeenTerms): string | undefined {
    if (this.end === 'cancelled') return 'This tournament was called off.';
    if (this.state < TournamentState.REGISTRATION_STARTED) return 'The registration has not opened yet.';
    if (this.state > TournamentState.REGISTRATION_STARTED) return 'The registration has closed. Nothing was charged.';
    const { nextPlace } = this.seatList;
    if (!nextPlace) return 'All seats are taken.';
    if (seen.hasSeat && nextPlace !== 'seat') return 'All seats have been taken meanwhile.';
    return termsNews(seen, termsNow(this.world, userId, this.plan));
  }

  /** Answers what stops it. Joining twice pays once. */
  join(userId: number, seen: SeenTerms = {}): string | undefined {
    if (this.seatList.has(userId) && this.end !== 'cancelled') return undefined;
    const hindrance = this.hindrance(userId, seen);
    if (hindrance) return hindrance;
    const terms = termsOf(this.plan, this.world.settings);
    const refusal = entryRefusal(this.world, userId, terms);
    if (refusal) return refusal.message;
    const unpaid = chargeEntryFee(this.world.ledger, [userId], terms, this.reference, 'tournament');
    if (unpaid.length > 0) return 'The buy-in could not be taken.';
    this.seatList.add(userId);
    return undefined;
  }

  leave(userId: number): string | undefined {
    // Whoever was sent away has the money back already.
    if (!this.seatList.has(userId) || this.end === 'cancelled') return undefined;
    if (this.state !== TournamentState.REGISTRATION_STARTED) return 'It is too late to leave this tournament.';
    this.seatList.remove(userId);
    this.refund([userId]);
    return undefined;
  }

  cancel() {
    if (this.roundNo > 0 || this.end) return;
    this.end = 'cancelled';
    this.sendAway([...this.seatList.users, ...this.seatList.waitingUsers]);
    this.onOver();
  }

  /** What a player hears who asks again, for example after a lost line. A bye is told once: it opens a dialog. */
  takeNewsFor(userId: number): RoundNews | undefined {
    if (this.end || !this.seatList.hasSeat(userId)) return undefined;
    const seat = this.seatAtTable(userId);
    if (seat) return { what: 'table', socketPath: seat.socketPath };
    const startsAt = this.nextStartsAt;
    const msLeft = startsAt - this.world.clock.now();
    const isNear = this.roundNo > 0 || msLeft <= this.noticeMs;
    if (!isNear || msLeft <= 0 || !this.isStillIn(userId)) return undefined;
    if (this.untoldBye !== userId) return { what: 'soon', startsAt };
    this.untoldBye = undefined;
    return { what: 'bye', startsAt };
  }

  /** The address of the table where the player has lost by staying away, once. */
  takeMissedTable(userId: number): string | undefined {
    const { match, socketPath } = this.missed.get(userId) ?? {};
    this.missed.delete(userId);
    // The call to the table may have come late, and led to its result.
    return match?.hasSeen(userId) ? undefined : socketPath;
  }

  hasTableFor = (userId: number) => !this.end && this.seatAtTable(userId) !== undefined;

  private seatAtTable(userId: number) {
    const seat = this.world.tables.seatOf(userId, 'tournament');
    return this.tables.some(({ battleId }) => battleId === seat?.match.id) ? seat : undefined;
  }

  /** 0 before the first one. */
  get currentRoundNo() {
    return this.roundNo;
  }

  get nextStartsAt() {
    return this.startsAt + this.roundNo * this.plan.roundMs;
  }

  private get endsAt() {
    return this.startsAt + this.totalRounds * this.plan.roundMs;
  }

  private get reference() {
    return tournamentReference(this.id);
  }

  /** Before the start that is everybody; in a round, who plays or has won the match. */
  private isStillIn(userId: number): boolean {
    if (this.roundNo === 0) return true;
    if (this.bye?.playerId === userId) return true;
    const table = this.tables.find(({ people }) => people.some(({ playerId }) => playerId === userId));
    if (table?.winner) return table.winner.playerId === userId;
    return this.world.tables.find(table?.battleId ?? '')?.isPlaying(userId) ?? false;
  }

  private refund = (userIds: readonly number[]) =>
    returnEntryFees(this.world.ledger, userIds, this.reference, 'tournament');

  /** With the money back. */
  private sendAway(userIds: readonly number[]) {
    this.refund(userIds);
    for (const userId of userIds) this.tell(userId, { what: 'ended' }, this);
  }

  private announce() {
    for (const userId of this.end ? [] : this.seatList.users)
      this.tell(userId, { what: 'soon', startsAt: this.startsAt }, this);
  }

  private start() {
    if (this.end) return;
    const { tables } = this.world;
    const { users } = this.seatList;
    const guests = Array.from({ length: this.plan.seats - users.length }, () => tables.guest(users));
    this.field = [...users.map((userId) => tables.person(userId)), ...guests];
    this.startRound();
  }

  private startRound() {
    const { clock } = this.world;
    const startedAt = this.nextStartsAt;
    this.roundNo += 1;
    const players = [...this.field];
    this.bye = this.byeAmong(players);
    if (this.bye) players.splice(players.indexOf(this.bye), 1);
    this.tables = [];
    while (players.length > 0) this.tables.push({ people: players.splice(0, this.plan.tableSize) });
    for (const table of this.tables) this.openTable(table);
    this.tellBye();
    clock.at(startedAt + this.plan.roundMs - BREAK_MS, () => this.endRound());
  }

  private tellBye() {
    const userId = this.bye?.playerId;
    if (userId === undefined || !this.seatList.hasSeat(userId)) return;
    const { tables, searches } = this.world;
    if (tables.seatOf(userId, 'battle') || !searches.isAwake(userId)) this.untoldBye = userId;
    else this.tell(userId, { what: 'bye', startsAt: this.nextStartsAt }, this);
  }

  /** The odd one out sits a round out, at most once. */
  private byeAmong(players: Person[]): Person | undefined {
    if (players.length % this.plan.tableSize !== 1) return undefined;
    const lucky = players.find(({ playerId }) => !this.hadBye.has(playerId)) ?? players[0];
    if (lucky) this.hadBye.add(lucky.playerId);
    return lucky;
  }

  private openTable(table: RoundTable) {
    const isUser = ({ playerId }: Person) => this.seatList.hasSeat(playerId);
    const userIds = table.people.filter(isUser).map(({ playerId }) => playerId);
    if (userIds.length === 0) return;
    // Whoever still searches for a battle would be pulled out of the round by it.
    for (const userId of userIds) this.world.searches.leave(userId);
    const opened = this.world.tables.open({
      players: table.people.length as 2 | 3 | 4,
      userIds,
      guests: table.people.filter((person) => !isUser(person)),
      prizes: this.isFinal ? this.plan.prizes.map(inPaise) : [],
      settings: this.plan.settings,
      tournament: {
        qualifying: 1,
        round: this.roundForMatch(),
      },
      onOut: (userId) => this.tell(userId, { what: 'ended' }, this),
      onOver: (outcome) => this.settleTable(table, outcome),
    });
    if ('unpaid' in opened) throw new Error('The rounds cost nothing');
    table.battleId = opened.battleId;
    table.seats = opened.seats;
    for (const { playerId, socketPath } of opened.seats) {
      if (userIds.includes(playerId)) this.tell(playerId, { what: 'table', socketPath }, this);
    }
  }

  private get isFinal() {
    return this.roundNo === this.totalRounds;
  }

  private roundForMatch(): MatchRound {
    const { roundNo, totalRounds } = this;
    return {
      id: this.id,
      name: this.plan.name,
      prizePool: prizePool(this.plan),
      roundName: this.roundName(roundNo),
      totalRounds,
      currentRoundNo: roundNo,
      ...(!this.isFinal && { next: { name: this.roundName(roundNo + 1), startsAt: this.nextStartsAt } }),
    };
  }

  private settleTable(table: RoundTable, { placings, qualified = [] }: Outcome) {
    table.winner = table.people.find(({ playerId }) => qualified.includes(playerId));
    const ours = placings.filter(({ playerId }) => this.seatList.hasSeat(playerId));
    const goesOn = (playerId: number) => !this.isFinal && qualified.includes(playerId);
    const match = this.world.tables.find(table.battleId ?? '');
    for (const { playerId, socketPath } of table.seats ?? []) {
      if (match && !match.hasSeen(playerId) && !goesOn(playerId)) this.missed.set(playerId, { match, socketPath });
    }
    if (this.isFinal) {
      for (const { playerId, position } of ours) this.pay(playerId, this.plan.prizes[position - 1] ?? 0);
      // Whoever is told asks for news at once, and must not hear of one more round.
      this.settle();
    }
    for (const { playerId } of ours) {
      this.tell(playerId, goesOn(playerId) ? { what: 'soon', startsAt: this.nextStartsAt } : { what: 'ended' }, this);
    }
  }

  private pay(userId: number, prize: number) {
    if (prize === 0) return;
    this.prizes.set(userId, prize);
    const purse = this.plan.paysCredits ? 'discountCredit' : 'winnings';
    const entry = { userId, purse, paise: inPaise(prize), reason: TOURNAMENT_WON, reference: this.reference } as const;
    this.world.ledger.post(entry);
  }

  private endRound() {
    for (const table of this.tables) {
      if (table.battleId) this.world.tables.find(table.battleId)?.stop();
      table.winner ??= pick(table.people);
    }
    if (this.isFinal) return this.settle();
    const goesOn = [...this.tables.map(({ winner }) => winner), this.bye];
    this.field = this.field.filter((person) => goesOn.includes(person));
    this.world.clock.at(this.nextStartsAt, () => this.startRound());
  }

  private settle() {
    if (this.end) return;
    this.end = 'settled';
    for (const userId of this.seatList.users) {
      this.world.finishedGames.settle({
        userId,
        kind: 'tournament',
        reference: this.reference,
        tableId: String(this.id),
        name: this.plan.name,
        startedAt: this.startsAt,
        hasWon: this.prizes.has(userId),
      });
    }
    this.onOver();
  }
}

/** Of each table, and of a last smaller one, one player goes on. */
export function roundsFor(players: number, tableSize: number): number {
  return players <= tableSize ? 1 : 1 + roundsFor(Math.ceil(players / tableSize), tableSize);
}

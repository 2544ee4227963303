import type { SeenTerms } from '@/protocol/lobbyRecords';
import { TournamentState, UserTournamentState } from '@/protocol/lobbyValues';
import type { FinishedGames } from '../games/FinishedGames';
import { chargeEntryFee, refundEntryFees } from '../ledger/entryFee';
import { inPaise } from '../ledger/ledger';
import { TOURNAMENT_WON } from '../ledger/reasons';
import { prizePool } from '../match/prizePool';
import type { TournamentRound as MatchRound, Outcome, Person } from '../match/tableView';
import { entryRefusal } from '../matchmaking/entryRefusal';
import type { Searches, SearchWorld } from '../matchmaking/Searches';
import { changedTerms, currentTerms } from '../matchmaking/seenTerms';
import { termsOf } from '../matchmaking/termsOf';
import { tournamentReference } from './pastTournaments';
import type { Plan } from './plans';
import { SeatList } from './SeatList';

/** Matches end this long before the next round, so that players can read the results. */
const BREAK_MS = 10_000;
/** How long before the first round its players are notified. */
const NOTICE_MS = 60_000;

/** What a player is told about their next match: the round starts soon, their table is open, or they have a bye. */
export type NextMatchEvent =
  | { what: 'soon'; startsAt: number }
  | { what: 'table'; socketPath: string }
  /** `startsAt` is the start of the round after the bye. */
  | { what: 'bye'; startsAt: number };
/** "ended": the tournament is over for this player, who was eliminated, refunded or has finished the final. */
export type RoundEvent = NextMatchEvent | { what: 'ended' };

export interface TournamentWorld extends SearchWorld {
  finishedGames: FinishedGames;
  searches: Searches;
}

type Notify = (userId: number, event: RoundEvent, tournament: Tournament) => void;

interface RoundTable {
  people: Person[];
  /** Missing if only guests sit there: no match is played, and their winner is random. */
  battleId?: string;
  winner?: Person;
}

const shuffled = <Item>(list: readonly Item[]) =>
  list
    .map((item) => ({ item, order: Math.random() }))
    .sort((a, b) => a.order - b.order)
    .map(({ item }) => item);
const randomItem = <Item>(list: Item[]) => list[Math.floor(Math.random() * list.length)] as Item;

/**
 * One tournament, from its registration to its prizes:
 * 1. Players join and pay while the registration is open. When it closes, those on the waitlist are refunded.
 * 2. At `startsAt`, guests take the free seats, and the first round begins.
 * 3. Each round distributes the remaining players to tables (`startRound`). The best one of each table stays in. If no
 *    user is left, the tournament ends.
 * 4. Rounds begin at fixed times. `endRound` stops matches that are still running shortly before the next one.
 * 5. The last round is the final, with a single table. Its result decides the prizes (`settleTable`).
 */
export class Tournament {
  readonly opensAt: number;
  readonly registrationEndsAt: number;
  readonly startsAt: number;
  readonly totalRounds: number;
  private readonly seatList: SeatList;
  /** The players in the current round, guests included. Empty before the start. */
  private remainingPlayers: Person[] = [];
  private tables: RoundTable[] = [];
  private byePlayer?: Person;
  private readonly hadBye = new Set<number>();
  /** A user who has not been told of their bye yet: they are offline, or in a battle that its dialog would cover. */
  private uninformedByeUser?: number;
  /** By user, in rupees. */
  private readonly prizes = new Map<number, number>();
  /** 0 before the first round. */
  private roundNo = 0;
  private outcome?: 'settled' | 'cancelled';

  constructor(
    private readonly world: TournamentWorld,
    readonly id: number,
    readonly plan: Plan,
    private readonly notify: Notify,
    private readonly onOver: () => void = () => {},
  ) {
    const { clock } = world;
    this.seatList = new SeatList(plan);
    this.opensAt = clock.now() + plan.opensInMs;
    this.registrationEndsAt = this.opensAt + plan.registrationMs;
    this.startsAt = this.registrationEndsAt + plan.pauseMs;
    this.totalRounds = roundsFor(plan.seats, plan.tableSize);
    // From then on, nobody can leave, so the waitlist is refunded.
    clock.at(this.registrationEndsAt, () => !this.outcome && this.refundAndNotify(this.seatList.waitingUsers));
    clock.at(this.startsAt - this.noticeMs, () => this.notifyOfStart());
    clock.at(this.startsAt, () => this.start());
  }

  get state(): TournamentState {
    const now = this.world.clock.now();
    if (this.outcome) return this.outcome === 'settled' ? TournamentState.SETTLED : TournamentState.CANCELLED;
    if (this.roundNo > 0) return TournamentState.TS_ONGOING;
    if (now < this.opensAt) return TournamentState.LIVE;
    return now < this.registrationEndsAt ? TournamentState.REGISTRATION_STARTED : TournamentState.REGISTRATION_ENDED;
  }

  private get noticeMs() {
    return Math.min(NOTICE_MS, this.plan.pauseMs);
  }

  get isOver() {
    return this.outcome !== undefined;
  }

  get seats() {
    const { counts } = this.seatList;
    // At the start, guests take the free seats.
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
      // "Settled" means that the user has received a refund or a prize.
      if (this.outcome === 'cancelled' || (this.outcome && prize > 0)) return UserTournamentState.USER_SETTLED;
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

  /** Whether the user may still have to play in this tournament. */
  mayHaveToPlay(userId: number): boolean {
    if (this.outcome) return false;
    if (this.seatList.hasSeat(userId)) return this.isStillIn(userId);
    // A player on the waitlist can still get a seat.
    return this.seatList.has(userId) && this.state === TournamentState.REGISTRATION_STARTED;
  }

  overlaps = (other: Tournament) => this.startsAt < other.endsAt && other.startsAt < this.endsAt;

  /** Returns why the user cannot join now, apart from a lack of money. `seen` is what the app has shown them. */
  blockReason(userId: number, seen: SeenTerms): string | undefined {
    if (this.outcome === 'cancelled') return 'This tournament was called off.';
    if (this.state < TournamentState.REGISTRATION_STARTED) return 'The registration has not opened yet.';
    if (this.state > TournamentState.REGISTRATION_STARTED) return 'The registration has closed. Nothing was charged.';
    const { nextPlace } = this.seatList;
    if (!nextPlace) return 'All seats are taken.';
    if (seen.hasSeat && nextPlace !== 'seat') return 'All seats have been taken meanwhile.';
    return changedTerms(seen, currentTerms(this.world, userId, this.plan));
  }

  /** Charges the user and gives them a seat or a place on the waitlist, once. Returns why that was refused, if so. */
  join(userId: number, seen: SeenTerms = {}): string | undefined {
    if (this.seatList.has(userId) && this.outcome !== 'cancelled') return undefined;
    const blockReason = this.blockReason(userId, seen);
    if (blockReason) return blockReason;
    const terms = termsOf(this.plan, this.world.settings);
    const refusal = entryRefusal(this.world, userId, terms);
    if (refusal) return refusal.message;
    const unpaidUserIds = chargeEntryFee(this.world.ledger, [userId], terms, this.reference, 'tournament');
    if (unpaidUserIds.length > 0) return 'The buy-in could not be taken.';
    this.seatList.add(userId);
    return undefined;
  }

  leave(userId: number): string | undefined {
    // Players get their money back when a tournament is cancelled, so there is nothing left to refund.
    if (!this.seatList.has(userId) || this.outcome === 'cancelled') return undefined;
    if (this.state !== TournamentState.REGISTRATION_STARTED) return 'It is too late to leave this tournament.';
    this.seatList.remove(userId);
    this.refund([userId]);
    return undefined;
  }

  cancel() {
    if (this.roundNo > 0 || this.outcome) return;
    this.outcome = 'cancelled';
    this.refundAndNotify([...this.seatList.users, ...this.seatList.waitingUsers]);
    this.onOver();
  }

  /** Returns what the user should know now about their next match. A bye only once, because it opens a dialog. */
  takeEventFor(userId: number): NextMatchEvent | undefined {
    if (this.outcome || !this.seatList.hasSeat(userId)) return undefined;
    const seat = this.seatAtTable(userId);
    if (seat) return { what: 'table', socketPath: seat.socketPath };
    const startsAt = this.nextStartsAt;
    const msLeft = startsAt - this.world.clock.now();
    const isSoon = this.roundNo > 0 || msLeft <= this.noticeMs;
    if (!isSoon || msLeft <= 0 || !this.isStillIn(userId)) return undefined;
    if (this.uninformedByeUser !== userId) return { what: 'soon', startsAt };
    this.uninformedByeUser = undefined;
    return { what: 'bye', startsAt };
  }

  hasSeat = (userId: number) => this.seatList.hasSeat(userId);

  hasTableFor = (userId: number) => !this.outcome && this.seatAtTable(userId) !== undefined;

  private seatAtTable(userId: number) {
    const seat = this.world.tables.seatOf(userId, 'tournament');
    return this.tables.some(({ battleId }) => battleId === seat?.match.id) ? seat : undefined;
  }

  get currentRoundNo() {
    return this.roundNo;
  }

  /** The start of the next round. */
  get nextStartsAt() {
    return this.startsAt + this.roundNo * this.plan.roundMs;
  }

  private get endsAt() {
    return this.startsAt + this.totalRounds * this.plan.roundMs;
  }

  private get reference() {
    return tournamentReference(this.id);
  }

  /** Whether the user can still win. During a round, that is true for those who are playing or have won their match. */
  private isStillIn(userId: number): boolean {
    if (this.roundNo === 0) return true;
    if (this.byePlayer?.playerId === userId) return true;
    const table = this.tables.find(({ people }) => people.some(({ playerId }) => playerId === userId));
    if (table?.winner) return table.winner.playerId === userId;
    return this.world.tables.find(table?.battleId ?? '')?.isPlaying(userId) ?? false;
  }

  private refund = (userIds: readonly number[]) =>
    refundEntryFees(this.world.ledger, userIds, this.reference, 'tournament');

  /**
   * Refunds the players, unless they have got their money back before, and tells them that the tournament is over for
   * them.
   */
  private refundAndNotify(userIds: readonly number[]) {
    this.refund(userIds);
    for (const userId of userIds) this.notify(userId, { what: 'ended' }, this);
  }

  private notifyOfStart() {
    if (this.outcome) return;
    for (const userId of this.seatList.users) this.notify(userId, { what: 'soon', startsAt: this.startsAt }, this);
  }

  private start() {
    if (this.outcome) return;
    const { tables } = this.world;
    const { seats } = this.plan;
    const users = shuffled(this.seatList.users);
    // Neighbours share a table, so spread the users evenly among the guests: friends then meet as late as possible.
    const userAt = new Map(users.map((userId, index) => [Math.floor((index * seats) / users.length), userId]));
    this.remainingPlayers = Array.from({ length: seats }, (_, place) => {
      const userId = userAt.get(place);
      return userId === undefined ? tables.createGuest(users) : tables.personOf(userId);
    });
    this.startRound();
  }

  private startRound() {
    // Without users, nobody would see the remaining rounds, and the next registration would open later.
    if (!this.remainingPlayers.some(({ playerId }) => this.seatList.hasSeat(playerId))) return this.settle();
    const { clock } = this.world;
    const startsAt = this.nextStartsAt;
    this.roundNo += 1;
    const players = [...this.remainingPlayers];
    this.byePlayer = this.chooseBye(players);
    if (this.byePlayer) players.splice(players.indexOf(this.byePlayer), 1);
    this.tables = [];
    while (players.length > 0) this.tables.push({ people: players.splice(0, this.plan.tableSize) });
    for (const table of this.tables) this.openTable(table);
    this.notifyBye();
    clock.at(startsAt + this.plan.roundMs - BREAK_MS, () => this.endRound());
  }

  private notifyBye() {
    const userId = this.byePlayer?.playerId;
    if (userId === undefined || !this.seatList.hasSeat(userId)) return;
    const { tables, searches } = this.world;
    if (tables.seatOf(userId, 'battle') || !searches.isAwake(userId)) this.uninformedByeUser = userId;
    else this.notify(userId, { what: 'bye', startsAt: this.nextStartsAt }, this);
  }

  /** Returns the player who is left over, if any. Nobody gets a second bye if others had none. */
  private chooseBye(players: Person[]): Person | undefined {
    if (players.length % this.plan.tableSize !== 1) return undefined;
    const player = players.find(({ playerId }) => !this.hadBye.has(playerId)) ?? players[0];
    if (player) this.hadBye.add(player.playerId);
    return player;
  }

  private openTable(table: RoundTable) {
    const isUser = ({ playerId }: Person) => this.seatList.hasSeat(playerId);
    const userIds = table.people.filter(isUser).map(({ playerId }) => playerId);
    if (userIds.length === 0) return;
    // A match found by a search that is still running would pull the player out of the round.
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
      onOut: (userId) => this.notify(userId, { what: 'ended' }, this),
      onOver: (outcome) => this.settleTable(table, outcome),
    });
    // Players paid when they joined the tournament, so no table can lack their money.
    if ('unpaid' in opened) throw new Error('The rounds cost nothing');
    table.battleId = opened.battleId;
    for (const { playerId, socketPath } of opened.seats) {
      if (userIds.includes(playerId)) this.notify(playerId, { what: 'table', socketPath }, this);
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

  /** Stores who has won a match and notifies its players. After the final, pays the prizes and ends the tournament. */
  private settleTable(table: RoundTable, { placings, qualified = [] }: Outcome) {
    table.winner = table.people.find(({ playerId }) => qualified.includes(playerId));
    const userPlacings = placings.filter(({ playerId }) => this.seatList.hasSeat(playerId));
    const isQualified = (playerId: number) => !this.isFinal && qualified.includes(playerId);
    if (this.isFinal) {
      for (const { playerId, position } of userPlacings) this.payPrize(playerId, this.plan.prizes[position - 1] ?? 0);
      // Settle first: players who are notified are also called to their next round, and this tournament has none.
      this.settle();
    }
    for (const { playerId } of userPlacings) {
      this.notify(
        playerId,
        isQualified(playerId) ? { what: 'soon', startsAt: this.nextStartsAt } : { what: 'ended' },
        this,
      );
    }
  }

  private payPrize(userId: number, prize: number) {
    if (prize === 0) return;
    this.prizes.set(userId, prize);
    const balanceType = this.plan.paysCredits ? 'discountCredit' : 'winnings';
    const entry = {
      userId,
      balanceType,
      paise: inPaise(prize),
      reason: TOURNAMENT_WON,
      reference: this.reference,
    } as const;
    this.world.ledger.post(entry);
  }

  private endRound() {
    for (const table of this.tables) {
      if (table.battleId) this.world.tables.find(table.battleId)?.stop();
      table.winner ??= randomItem(table.people);
    }
    if (this.isFinal) return this.settle();
    const qualified = [...this.tables.map(({ winner }) => winner), this.byePlayer];
    this.remainingPlayers = this.remainingPlayers.filter((person) => qualified.includes(person));
    this.world.clock.at(this.nextStartsAt, () => this.startRound());
  }

  private settle() {
    if (this.outcome) return;
    this.outcome = 'settled';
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

/** Returns the number of rounds. One player of each table reaches the next one, even if the last table is smaller. */
export function roundsFor(players: number, tableSize: number): number {
  return players <= tableSize ? 1 : 1 + roundsFor(Math.ceil(players / tableSize), tableSize);
}

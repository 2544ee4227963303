import type { SeenTerms } from '@/protocol/lobbyRecords';
import { JOIN_STATUS_CODES } from '@/protocol/lobbyValues';
import type { Clock } from '../clock';
import type { Settings } from '../config/settings';
import { dayOf } from '../indianTime';
import { DEFAULT_SETTINGS } from '../match/matchSettings';
import type { Tables, TakenSeat } from '../match/Tables';
import type { Person } from '../match/tableView';
import type { Orders } from '../payments/orders';
import { type EntryDependencies, entryRefusal, type Refusal } from './entryRefusal';
import { changedTerms, currentTerms } from './seenTerms';
import type { Templates } from './Templates';
import { matchMsOf, tableOptions } from './tableOptions';
import type { Template } from './templateList';
import { termsOf } from './termsOf';

export interface Search {
  userId: number;
  template: Template;
  /** The id of the session that searches: a player who searches on one device is not matched on another. */
  sid?: string;
  startedAt: number;
  /** The terms that the player saw. Nobody is charged under worse ones. */
  seen: SeenTerms;
  endsAt: number;
  /** Cancels the timer that ends the search. */
  stop(): void;
}

/** All players who search for the same battle. */
interface Room {
  searches: Search[];
  guests: Person[];
  stopGuests(): void;
}

type SearchStatus =
  | { state: 'idle' }
  | { state: 'searching'; search: Search; people: Person[] }
  | { state: 'matched'; seat: TakenSeat; template: Template };

/** Sent to a player whose search has ended without a match. */
export interface SearchEnd {
  /** Lets the app offer a new search or, after a contest, other battles. Missing if that would be pointless. */
  template?: Template;
  message: string;
}

/** `ended` is only set if a search has ended without a match, and not because the player left it. */
type StatusListener = (userId: number, ended?: SearchEnd) => void;

export interface SearchWorld extends EntryDependencies {
  clock: Clock;
  settings: Settings;
  tables: Tables;
  templates: Templates;
  orders: Orders;
}

/** The next round of a tournament in which the player has a seat, or is on the waitlist and may still get one. */
export interface NextRound {
  name: string;
  startsAt: number;
}

const NO_PLAYERS = 'No players found. Please try again.';

/**
 * Finds opponents for players who want to play a battle. `join` puts a search into the battle's room, and `match` opens
 * a table as soon as the room has enough players, or guests (made-up opponents) in their place. Only pooling contests
 * wait for a fixed time, and then start for all their players at once.
 *
 * What a player is doing is always read from the rooms and tables (`statusOf`), never stored separately.
 */
export class Searches {
  /** How long until the first guest joins, and each further one. */
  guestMs: [first: number, next: number] = [3_000, 1_500];
  private readonly rooms = new Map<number, Room>();
  private readonly playedFreeBattles: { userId: number; templateId: number; battleId: string; at: number }[] = [];
  private readonly statusListeners: StatusListener[] = [];
  private readonly roomListeners: ((template: Template) => void)[] = [];

  constructor(
    private readonly world: SearchWorld,
    /**
     * Whether the player is online and, with `sid`, looks at the app in that session. Others are not matched: their
     * opponents would wait in vain. With `startsNow`, being in another app or just back online is fine.
     */
    readonly isAwake: (userId: number, sid?: string, startsNow?: boolean) => boolean,
    private readonly nextRoundOf: (userId: number) => NextRound | undefined = () => undefined,
  ) {}

  onStatus(listener: StatusListener) {
    this.statusListeners.push(listener);
  }

  /** Adds a listener that is called when players or guests have joined or left the search for a battle. */
  onRoom(listener: (template: Template) => void) {
    this.roomListeners.push(listener);
  }

  statusOf(userId: number): SearchStatus {
    const { tables, templates } = this.world;
    const seat = tables.seatOf(userId, 'battle');
    const template = templates.find(seat?.options.templateId);
    if (seat && template) return { state: 'matched', seat, template };
    for (const room of this.rooms.values()) {
      const search = room.searches.find((one) => one.userId === userId);
      if (!search) continue;
      const others = this.awakeIn(room).filter((one) => one !== search);
      const people = [search, ...others].map((one) => tables.personOf(one.userId));
      return { state: 'searching', search, people: [...people, ...room.guests].slice(0, search.template.players) };
    }
    return { state: 'idle' };
  }

  /** Returns the battle that the user searches for or plays. */
  templateOf(userId: number): Template | undefined {
    const status = this.statusOf(userId);
    if (status.state === 'idle') return undefined;
    return status.state === 'searching' ? status.search.template : status.template;
  }

  /** Returns a time by which the battle that the user searches for or plays should be over; 0 if there is none. */
  busyUntil(userId: number): number {
    const template = this.templateOf(userId);
    return template ? this.latestEndOf(template) : 0;
  }

  /** Starts a search. Returns why it was refused, or undefined if it has started. */
  join(
    userId: number,
    template: Template,
    sid?: string,
    seen: SeenTerms = {},
  ): (Refusal & { templateId?: number }) | undefined {
    const busyRefusal = this.refusalIfBusy(userId);
    if (busyRefusal) {
      // If it is a search for this battle, the player may have asked for it again on another device.
      this.continueInSession(sid, userId, template, seen);
      return busyRefusal;
    }
    const blockReason = this.blockReason(userId, template, seen);
    if (blockReason) return { statusCode: JOIN_STATUS_CODES.ALLOCATION_FAILED, message: blockReason };
    const refusal = entryRefusal(this.world, userId, termsOf(template, this.world.settings));
    if (refusal) return refusal;
    this.startSearch(userId, template, seen, sid);
    return undefined;
  }

  /** Returns why the user cannot start this battle now, except for reasons in `refusalIfBusy` and `entryRefusal`. */
  blockReason(userId: number, template: Template, seen: SeenTerms): string | undefined {
    const closedReason = this.closedReason(userId, template);
    if (closedReason) return closedReason;
    const round = this.nextRoundOf(userId);
    // The table of the round waits only for seconds. A player who misses it has paid for the tournament in vain.
    if (round && this.latestEndOf(template) > round.startsAt) {
      return `Your match in ${round.name} starts soon. This battle could last longer.`;
    }
    return changedTerms(seen, currentTerms(this.world, userId, template));
  }

  /** Returns false if the user has no search for this battle, or only one that started after `leftAt`. */
  leave(userId: number, templateId?: number, leftAt = Number.POSITIVE_INFINITY): boolean {
    const status = this.statusOf(userId);
    if (status.state !== 'searching' || status.search.startedAt > leftAt) return false;
    if ((templateId ?? status.search.template.id) !== status.search.template.id) return false;
    this.remove(status.search);
    this.notifyStatus(userId);
    return true;
  }

  searchCount = (templateId: number) => this.rooms.get(templateId)?.searches.length ?? 0;

  isSearching = (userId: number, templateId: number) =>
    this.rooms.get(templateId)?.searches.some((search) => search.userId === userId) ?? false;

  usersSearching = (templateId: number) => (this.rooms.get(templateId)?.searches ?? []).map(({ userId }) => userId);

  freeBattlesLeft(userId: number, { id, freePerDay = 0, freePlayed = 0 }: Template): number {
    const depositedAt = this.lastDepositToday(userId);
    const isCounted = (played: (typeof this.playedFreeBattles)[number]) =>
      played.userId === userId &&
      played.templateId === id &&
      this.isToday(played.at) &&
      played.at >= (depositedAt ?? 0);
    // `freePlayed` is the number of battles that a template pretends to have been played.
    return Math.max(0, freePerDay - this.playedFreeBattles.filter(isCounted).length - (depositedAt ? 0 : freePlayed));
  }

  /** Whether this free battle is used up for all players today. A deposit lets a player go on. */
  isFreeLimitReached = (userId: number, { isFreeLimitGone = false }: Template) =>
    isFreeLimitGone && !this.lastDepositToday(userId);

  /** Returns the time of today's last deposit, which makes all free battles available again. */
  private lastDepositToday(userId: number): number | undefined {
    const paidAt = this.world.orders.paidBy(userId).orders[0]?.paidAt;
    return paidAt && this.isToday(paidAt) ? paidAt : undefined;
  }

  /** Call this when a player is awake again, and can therefore be matched. */
  retryMatch(userId: number) {
    const status = this.statusOf(userId);
    if (status.state === 'searching' && !status.search.template.gathering) this.match(status.search.template);
  }

  /** Ends the search of a session that was signed out. */
  endSession(sid: string) {
    const searches = [...this.rooms.values()].flatMap((room) => room.searches);
    for (const { userId } of searches.filter((one) => one.sid === sid)) this.leave(userId);
  }

  /** Ends all searches for a battle. The app then offers a new one or, after a contest, other battles. */
  endAll(template: Template, message: string) {
    for (const search of [...(this.rooms.get(template.id)?.searches ?? [])]) this.end(search, message);
  }

  /** Ends all searches for a battle, for example because its fee has changed. The app offers no retry. */
  endAllWithoutRetry({ id }: Template, message: string) {
    for (const search of [...(this.rooms.get(id)?.searches ?? [])]) this.endWithoutRetry(search, message);
  }

  /** Continues a search for the same battle in this session, as if it had started now. Its end stays the same. */
  private continueInSession(sid: string | undefined, userId: number, template: Template, seen: SeenTerms) {
    const search = this.rooms.get(template.id)?.searches.find((one) => one.userId === userId);
    if (!search) return;
    Object.assign(search, {
      sid,
      startedAt: this.world.clock.now(),
      seen: this.withCurrentCredits(userId, template, seen),
    });
  }

  private refusalIfBusy(userId: number) {
    const isInTournament = this.world.tables.seatOf(userId, 'tournament') !== undefined;
    const template = this.templateOf(userId);
    if (!template && !isInTournament) return undefined;
    return {
      statusCode: JOIN_STATUS_CODES.ALREADY_SEARCH_OR_MATCH_RUNNING,
      message: template ? 'You are already in a battle.' : 'Your tournament match is still running.',
      templateId: template?.id,
    };
  }

  /** Returns why the battle is closed, for everyone or for this user. The balance doesn't matter here. */
  closedReason(userId: number, template: Template): string | undefined {
    const { templates } = this.world;
    const { hours } = template;
    if (template.isCalledOff || (hours && !templates.isOpen(templates.hoursOf(hours))))
      return 'This battle is not open now.';
    const isUsedUp = this.isFreeLimitReached(userId, template) || this.freeBattlesLeft(userId, template) === 0;
    return template.fee === 0 && isUsedUp ? 'Your free battles are used up for today.' : undefined;
  }

  /** Returns the latest time at which a match can end if the player starts to search for this battle now. */
  private latestEndOf(template: Template): number {
    const { clock, templates } = this.world;
    const { gathering } = template;
    const hours = gathering && templates.hoursOf(gathering);
    const gatheringMs = hours && templates.isOpen(hours) ? hours.to - clock.now() : (gathering?.openMs ?? 0);
    const { arrivalMs, extraTimeMs, turnMs } = DEFAULT_SETTINGS;
    const searchMs = Math.max(gatheringMs, template.searchSeconds * 1_000);
    // The match clock is stopped during extra time, and every player may finish their last turn after it has run out.
    const outsideClockMs = template.players * (extraTimeMs + turnMs);
    return clock.now() + searchMs + arrivalMs + matchMsOf(template) + outsideClockMs;
  }

  private startSearch(userId: number, template: Template, seen: SeenTerms, sid?: string) {
    const { clock, templates } = this.world;
    const { gathering, searchSeconds } = template;
    templates.openGatheringIfPaused(template);
    const endsAt = gathering ? templates.hoursOf(gathering).to : clock.now() + searchSeconds * 1_000;
    const room = this.rooms.get(template.id) ?? { searches: [], guests: [], stopGuests: () => {} };
    const search: Search = {
      userId,
      template,
      sid,
      startedAt: clock.now(),
      seen: this.withCurrentCredits(userId, template, seen),
      endsAt,
      stop: clock.at(endsAt, () => (gathering ? this.startContest(template) : this.end(search, NO_PLAYERS))),
    };
    room.searches.push(search);
    this.rooms.set(template.id, room);
    this.notifyRoom(template);
    if (gathering) return;
    this.match(template);
    if (template.hasGuests && room.searches.length === 1) this.scheduleGuest(template, this.guestMs[0]);
  }

  private remove(search: Search) {
    const { id } = search.template;
    const room = this.rooms.get(id);
    search.stop();
    if (!room) return;
    room.searches = room.searches.filter((one) => one !== search);
    if (room.searches.length === 0) {
      room.stopGuests();
      this.rooms.delete(id);
    }
    this.notifyRoom(search.template);
  }

  private end(search: Search, message: string) {
    this.remove(search);
    this.notifyStatus(search.userId, { template: search.template, message });
  }

  private endWithoutRetry(search: Search, message: string) {
    this.remove(search);
    this.notifyStatus(search.userId, { message });
  }

  private scheduleGuest(template: Template, ms: number) {
    const room = this.rooms.get(template.id);
    if (!room) return;
    room.stopGuests();
    room.stopGuests = this.world.clock.at(this.world.clock.now() + ms, () => {
      const awake = this.awakeIn(room);
      // At least one seat is kept for a player, even if all are asleep now.
      if (Math.max(1, awake.length) + room.guests.length < template.players) {
        room.guests.push(this.world.tables.createGuest(awake.map(({ userId }) => userId)));
      }
      this.match(template);
      const isRoomClosed = this.rooms.get(template.id) !== room;
      if (isRoomClosed) return;
      this.notifyRoom(template);
      this.scheduleGuest(template, this.guestMs[1]);
    });
  }

  /** Starts a contest after its gathering. Guests fill up the tables if allowed; sleeping players are left out. */
  private startContest(template: Template) {
    const room = this.rooms.get(template.id);
    if (!room) return;
    const { players, hasGuests } = template;
    this.match(template);
    while (hasGuests && this.awakeIn(room).length > 0) {
      const awake = this.awakeIn(room).map(({ userId }) => userId);
      while (awake.length + room.guests.length < players) room.guests.push(this.world.tables.createGuest(awake));
      this.match(template);
    }
    this.endAll(template, hasGuests ? 'The contest has started without you.' : NO_PLAYERS);
  }

  private awakeIn = (room: Room) =>
    room.searches.filter(({ userId, sid, template }) => {
      // Many players return to a contest only seconds before it starts.
      const startsNow = template.gathering !== undefined;
      return this.isAwake(userId, sid, startsNow);
    });

  /** Opens tables while there are enough players. One who may no longer play loses only their own search. */
  private match(template: Template) {
    const room = this.rooms.get(template.id);
    if (!room) return;
    const awake = this.awakeIn(room);
    if (awake.length === 0 || awake.length + room.guests.length < template.players) return;
    const matched = awake.slice(0, template.players);
    if (this.removeRefused(matched, template)) {
      this.match(template);
      return;
    }
    const userIds = matched.map(({ userId }) => userId);
    const guests = room.guests.splice(0, template.players - matched.length);
    const table = this.world.tables.open({
      ...tableOptions(template, userIds, guests, this.world.settings),
      onOver: ({ isCancelled }, battleId) => {
        if (isCancelled) this.refundFreeBattle(battleId);
        for (const userId of userIds) this.notifyStatus(userId);
      },
      onOut: (userId) => this.notifyStatus(userId),
    });
    if ('unpaid' in table) throw new Error('Everybody could pay a moment ago');
    this.removeMatched(matched, template, table.battleId);
    this.match(template);
  }

  /** Removes players whose balance, limits or terms no longer allow the match. Returns whether there were any. */
  private removeRefused(searches: Search[], template: Template): boolean {
    const terms = termsOf(template, this.world.settings);
    let isAnyRefused = false;
    for (const search of searches) {
      const message =
        entryRefusal(this.world, search.userId, terms)?.message ??
        changedTerms(search.seen, currentTerms(this.world, search.userId, template));
      if (!message) continue;
      isAnyRefused = true;
      this.endWithoutRetry(search, message);
    }
    return isAnyRefused;
  }

  /**
   * Returns the terms that the player saw, but at least with the credits or bonus that would pay part of the fee now.
   * If these are spent elsewhere during the search, the player is not charged, as they would have to pay more in cash.
   */
  private withCurrentCredits = (userId: number, template: Template, seen: SeenTerms): SeenTerms => ({
    ...seen,
    credits: Math.max(seen.credits ?? 0, currentTerms(this.world, userId, template).credits ?? 0),
  });

  private removeMatched(searches: Search[], { id: templateId, fee }: Template, battleId: string) {
    for (const search of searches) {
      const { userId } = search;
      if (fee === 0) this.playedFreeBattles.push({ userId, templateId, battleId, at: this.world.clock.now() });
      this.remove(search);
      this.notifyStatus(userId);
    }
  }

  /** A cancelled match doesn't count towards the daily limit of free battles. */
  private refundFreeBattle(battleId: string) {
    const remaining = this.playedFreeBattles.filter((played) => played.battleId !== battleId);
    this.playedFreeBattles.splice(0, this.playedFreeBattles.length, ...remaining);
  }

  private isToday = (at: number) => dayOf(at) === dayOf(this.world.clock.now());

  private notifyStatus(userId: number, ended?: SearchEnd) {
    for (const listener of this.statusListeners) listener(userId, ended);
  }

  private notifyRoom(template: Template) {
    for (const listener of this.roomListeners) listener(template);
  }
}

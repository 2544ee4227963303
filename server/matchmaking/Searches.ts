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
  /** The session that started the search: a player who searches on one device is not matched on another. */
  sid?: string;
  beganAt: number;
  /** The terms that the player saw. Nobody is charged under different ones. */
  seen: SeenTerms;
  endsAt: number;
  /** Since when the player has been looking only at other windows. */
  elsewhereAt?: number;
  stop(): void;
}

/** All players who search for the same battle. Guests are the server's own players. */
interface Room {
  searches: Search[];
  guests: Person[];
  stopGuests(): void;
}

type SearchStatus =
  | { state: 'idle' }
  | { state: 'searching'; search: Search; people: Person[] }
  | { state: 'matched'; seat: TakenSeat; template: Template };

/** Why a search has ended without a match. */
export interface SearchEnd {
  /** Missing if it is pointless to search for the same battle again: the app then offers no retry. */
  template?: Template;
  message: string;
}

/** `ended` is missing if the player's own action caused the new status. */
type StatusListener = (userId: number, ended?: SearchEnd) => void;

export interface SearchWorld extends EntryDependencies {
  clock: Clock;
  settings: Settings;
  tables: Tables;
  templates: Templates;
  orders: Orders;
}

/** The next time a tournament calls a player to a table. */
export interface NextRound {
  name: string;
  startsAt: number;
}

const NO_PLAYERS = 'No players found. Please try again.';
/** A page that is only reloading is back sooner. */
const ELSEWHERE_MS = 5_000;

/** Brings players together. What a player is doing is read from the rooms and tables, never stored separately. */
export class Searches {
  /** How long until the first guest joins, and each further one. */
  guestMs: [first: number, next: number] = [3_000, 1_500];
  private readonly rooms = new Map<number, Room>();
  private readonly freePlayed: { userId: number; templateId: number; battleId: string; at: number }[] = [];
  private readonly statusListeners: StatusListener[] = [];
  private readonly roomListeners: ((template: Template) => void)[] = [];

  constructor(
    private readonly world: SearchWorld,
    /** Sleeping players are not matched: the others would wait in vain. With `sid`: whether awake in that session. */
    readonly isAwake: (userId: number, sid?: string, startsNow?: boolean) => boolean,
    private readonly nextRoundOf: (userId: number) => NextRound | undefined = () => undefined,
  ) {}

  onStatus(listener: StatusListener) {
    this.statusListeners.push(listener);
  }

  /** Called when players have joined or left the search for a battle. */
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

  /** Returns the latest time at which the battle that the user searches for or plays can end. */
  busyUntil(userId: number): number {
    const template = this.templateOf(userId);
    return template ? this.latestEndOf(template) : 0;
  }

  /** Starts a search. Returns undefined, or why it was refused. */
  join(
    userId: number,
    template: Template,
    sid?: string,
    seen: SeenTerms = {},
  ): (Refusal & { templateId?: number }) | undefined {
    const running = this.runningFor(userId);
    if (running) {
      this.moveTo(sid, userId, template, seen);
      return running;
    }
    const message = this.blockReason(userId, template, seen);
    if (message) return { statusCode: JOIN_STATUS_CODES.ALLOCATION_FAILED, message };
    const refusal = entryRefusal(this.world, userId, termsOf(template, this.world.settings));
    if (refusal) return refusal;
    this.startSearch(userId, template, seen, sid);
    return undefined;
  }

  /** Returns why the user cannot start this battle now, apart from a lack of money. */
  blockReason(userId: number, template: Template, seen: SeenTerms): string | undefined {
    const closed = this.closedFor(userId, template);
    if (closed) return closed;
    const round = this.nextRoundOf(userId);
    // The round's table waits only for seconds, and the player would lose the tournament's entry fee.
    if (round && this.latestEndOf(template) > round.startsAt) {
      return `Your match in ${round.name} starts soon. This battle could last longer.`;
    }
    return changedTerms(seen, currentTerms(this.world, userId, template));
  }

  /** Returns false if the user does not search for this battle, or started to only after `leftAt`. */
  leave(userId: number, templateId?: number, leftAt = Number.POSITIVE_INFINITY): boolean {
    const status = this.statusOf(userId);
    if (status.state !== 'searching' || status.search.beganAt > leftAt) return false;
    if ((templateId ?? status.search.template.id) !== status.search.template.id) return false;
    this.remove(status.search);
    this.notifyStatus(userId);
    return true;
  }

  countOn = (templateId: number) => this.rooms.get(templateId)?.searches.length ?? 0;

  isOn = (userId: number, templateId: number) =>
    this.rooms.get(templateId)?.searches.some((one) => one.userId === userId) ?? false;

  usersOn = (templateId: number) => (this.rooms.get(templateId)?.searches ?? []).map(({ userId }) => userId);

  freeLeft(userId: number, { id, freePerDay = 0, freePlayed = 0 }: Template): number {
    const depositedAt = this.lastDepositToday(userId);
    const isCounted = (one: (typeof this.freePlayed)[number]) =>
      one.userId === userId && one.templateId === id && this.isToday(one.at) && one.at >= (depositedAt ?? 0);
    return Math.max(0, freePerDay - this.freePlayed.filter(isCounted).length - (depositedAt ? 0 : freePlayed));
  }

  isFreeLimitGone = (userId: number, { isFreeLimitGone = false }: Template) =>
    isFreeLimitGone && !this.lastDepositToday(userId);

  /** A deposit makes the free battles of its day available again. */
  private lastDepositToday(userId: number): number | undefined {
    const paidAt = this.world.orders.paidBy(userId).orders[0]?.paidAt;
    return paidAt && this.isToday(paidAt) ? paidAt : undefined;
  }

  /** Tries again to match a player whose phone was asleep. */
  retryMatch(userId: number) {
    const status = this.statusOf(userId);
    if (status.state === 'searching' && !status.search.template.gathering) this.match(status.search.template);
  }

  /** Ends the search of a player who stays in another window: it would never lead to a match there. */
  endIfElsewhere(userId: number, isElsewhere: (sid?: string) => boolean) {
    const status = this.statusOf(userId);
    if (status.state !== 'searching' || status.search.template.gathering) return;
    const { search } = status;
    const now = this.world.clock.now();
    search.elsewhereAt = isElsewhere(search.sid) ? (search.elsewhereAt ?? now) : undefined;
    if (now - (search.elsewhereAt ?? now) >= ELSEWHERE_MS) this.end(search, NO_PLAYERS);
  }

  /** Ends the search of a session that was signed out. */
  endSession(sid: string) {
    const searches = [...this.rooms.values()].flatMap((room) => room.searches);
    for (const { userId } of searches.filter((one) => one.sid === sid)) this.leave(userId);
  }

  /** Ends all searches for a battle that was called off. */
  cancel(template: Template, message: string) {
    for (const search of [...(this.rooms.get(template.id)?.searches ?? [])]) this.end(search, message);
  }

  /** Ends all searches for a battle that has changed since they started. */
  dismissAll({ id }: Template, message: string) {
    for (const search of [...(this.rooms.get(id)?.searches ?? [])]) this.dismiss(search, message);
  }

  /** Continues the search in the session that asks for the same battle again, perhaps on another device. */
  private moveTo(sid: string | undefined, userId: number, template: Template, seen: SeenTerms) {
    const search = this.rooms.get(template.id)?.searches.find((one) => one.userId === userId);
    if (!search) return;
    Object.assign(search, { sid, beganAt: this.world.clock.now(), seen: this.withCredits(userId, template, seen) });
  }

  private runningFor(userId: number) {
    const isInTournament = this.world.tables.seatOf(userId, 'tournament') !== undefined;
    const template = this.templateOf(userId);
    if (!template && !isInTournament) return undefined;
    return {
      statusCode: JOIN_STATUS_CODES.ALREADY_SEARCH_OR_MATCH_RUNNING,
      message: template ? 'You are already in a battle.' : 'Your tournament match is still running.',
      templateId: template?.id,
    };
  }

  /** Returns why the battle is closed, for everyone or for this user, whatever their balance. */
  closedFor(userId: number, template: Template): string | undefined {
    const { templates } = this.world;
    const { hours } = template;
    if (template.isCalledOff || (hours && !templates.isOpen(templates.hoursOf(hours))))
      return 'This battle is not open now.';
    const isUsedUp = this.isFreeLimitGone(userId, template) || this.freeLeft(userId, template) === 0;
    return template.fee === 0 && isUsedUp ? 'Your free battles are used up for today.' : undefined;
  }

  private latestEndOf(template: Template): number {
    const { clock, templates } = this.world;
    const { gathering } = template;
    const hours = gathering && templates.hoursOf(gathering);
    const gatheringMs = hours && templates.isOpen(hours) ? hours.to - clock.now() : (gathering?.openMs ?? 0);
    const { arrivalMs, extraTimeMs, turnMs } = DEFAULT_SETTINGS;
    const searchMs = Math.max(gatheringMs, template.searchSeconds * 1_000);
    // The match clock is stopped during extra time, and every player may finish their last turn.
    const outsideClockMs = template.players * (extraTimeMs + turnMs);
    return clock.now() + searchMs + arrivalMs + matchMsOf(template) + outsideClockMs;
  }

  private startSearch(userId: number, template: Template, seen: SeenTerms, sid?: string) {
    const { clock, templates } = this.world;
    const { gathering, searchSeconds } = template;
    templates.gatherNow(template);
    const endsAt = gathering ? templates.hoursOf(gathering).to : clock.now() + searchSeconds * 1_000;
    const room = this.rooms.get(template.id) ?? { searches: [], guests: [], stopGuests: () => {} };
    const search: Search = {
      userId,
      template,
      sid,
      beganAt: clock.now(),
      seen: this.withCredits(userId, template, seen),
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

  /** Ends a search that would be pointless to repeat. */
  private dismiss(search: Search, message: string) {
    this.remove(search);
    this.notifyStatus(search.userId, { message });
  }

  private scheduleGuest(template: Template, ms: number) {
    const room = this.rooms.get(template.id);
    if (!room) return;
    room.stopGuests();
    room.stopGuests = this.world.clock.at(this.world.clock.now() + ms, () => {
      const awake = this.awakeIn(room);
      if (Math.max(1, awake.length) + room.guests.length < template.players) {
        room.guests.push(this.world.tables.createGuest(awake.map(({ userId }) => userId)));
      }
      this.match(template);
      if (this.rooms.get(template.id) !== room) return;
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
    this.cancel(template, hasGuests ? 'The contest has started without you.' : NO_PLAYERS);
  }

  /** For a contest, players who have just reconnected count as awake: many return only seconds before it starts. */
  private awakeIn = (room: Room) =>
    room.searches.filter(({ userId, sid, template }) => this.isAwake(userId, sid, template.gathering !== undefined));

  /** Charges the players and opens a table as soon as there are enough. A refused one loses only their own search. */
  private match(template: Template) {
    const room = this.rooms.get(template.id);
    if (!room) return;
    const awake = this.awakeIn(room);
    if (awake.length === 0 || awake.length + room.guests.length < template.players) return;
    const seated = awake.slice(0, template.players);
    if (this.dismissRefused(seated, template)) {
      this.match(template);
      return;
    }
    const userIds = seated.map(({ userId }) => userId);
    const guests = room.guests.splice(0, template.players - seated.length);
    const table = this.world.tables.open({
      ...tableOptions(template, userIds, guests, this.world.settings),
      onOver: ({ isCancelled }, battleId) => {
        if (isCancelled) this.refundFreeBattle(battleId);
        for (const userId of userIds) this.notifyStatus(userId);
      },
      onOut: (userId) => this.notifyStatus(userId),
    });
    if ('unpaid' in table) throw new Error('Everybody could pay a moment ago');
    this.seat(seated, template, table.battleId);
    this.match(template);
  }

  /** Money, limits, taxes and the law may have changed since the search began. Returns true if a player was removed. */
  private dismissRefused(seated: Search[], template: Template): boolean {
    const terms = termsOf(template, this.world.settings);
    let isAnyRefused = false;
    for (const search of seated) {
      const message =
        entryRefusal(this.world, search.userId, terms)?.message ??
        changedTerms(search.seen, currentTerms(this.world, search.userId, template));
      if (!message) continue;
      isAnyRefused = true;
      this.dismiss(search, message);
    }
    return isAnyRefused;
  }

  /**
   * Stores the credits and bonus that pay part of the fee now: if they are spent elsewhere during the search, more
   * would have to be paid in cash. No tile shows the bonus.
   */
  private withCredits = (userId: number, template: Template, seen: SeenTerms): SeenTerms => ({
    ...seen,
    credits: Math.max(seen.credits ?? 0, currentTerms(this.world, userId, template).credits ?? 0),
  });

  private seat(seated: Search[], { id: templateId, fee }: Template, battleId: string) {
    for (const search of seated) {
      const { userId } = search;
      if (fee === 0) this.freePlayed.push({ userId, templateId, battleId, at: this.world.clock.now() });
      this.remove(search);
      this.notifyStatus(userId);
    }
  }

  private refundFreeBattle(battleId: string) {
    const remaining = this.freePlayed.filter((one) => one.battleId !== battleId);
    this.freePlayed.splice(0, this.freePlayed.length, ...remaining);
  }

  private isToday = (at: number) => dayOf(at) === dayOf(this.world.clock.now());

  private notifyStatus(userId: number, ended?: SearchEnd) {
    for (const listener of this.statusListeners) listener(userId, ended);
  }

  private notifyRoom(template: Template) {
    for (const listener of this.roomListeners) listener(template);
  }
}

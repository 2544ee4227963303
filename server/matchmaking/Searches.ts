import type { SeenTerms } from '@/protocol/lobbyRecords';
import { JOIN_STATUS_CODES } from '@/protocol/lobbyValues';
import type { Clock } from '../clock';
import type { Settings } from '../config/settings';
import { dayOf } from '../indianTime';
import { DEFAULT_SETTINGS } from '../match/matchSettings';
import type { Tables, TakenSeat } from '../match/Tables';
import type { Person } from '../match/tableView';
import type { Orders } from '../payments/orders';
import { type EntryBooks, entryRefusal, type Refusal } from './entryRefusal';
import { matchMsOf, orderFor } from './orderFor';
import { termsNews, termsNow } from './seenTerms';
import type { Templates } from './Templates';
import type { Template } from './templateList';
import { termsOf } from './termsOf';

export interface Search {
  userId: number;
  template: Template;
  /** The session that began it: who searches on one device is not matched on another. */
  sid?: string;
  beganAt: number;
  /** What the player has read of the battle. Nobody pays for another one. */
  seen: SeenTerms;
  endsAt: number;
  /** Since when the player has looked only at other windows. */
  elsewhereAt?: number;
  stop(): void;
}

/** Everybody who searches for the same battle. Guests are the server's own players. */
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
  /** Missing when it is of no use to search for the same battle again: the app then offers no retry. */
  template?: Template;
  message: string;
}

/** `ended` is missing when the player's own doing brought the new status. */
type StatusListener = (userId: number, ended?: SearchEnd) => void;

export interface SearchWorld extends EntryBooks {
  clock: Clock;
  settings: Settings;
  tables: Tables;
  templates: Templates;
  orders: Orders;
}

/** When a tournament next calls a player to a table. */
export interface DueRound {
  name: string;
  startsAt: number;
}

const NO_PLAYERS = 'No players found. Please try again.';
/** A page that loads anew is back before. */
const ELSEWHERE_MS = 5_000;

/** Brings players together. What somebody does is read from the rooms and the tables, never kept beside them. */
export class Searches {
  /** When the first guest comes, and each next one. */
  guestMs: [first: number, next: number] = [3_000, 1_500];
  private readonly rooms = new Map<number, Room>();
  private readonly freePlayed: { userId: number; templateId: number; battleId: string; at: number }[] = [];
  private readonly statusListeners: StatusListener[] = [];
  private readonly roomListeners: ((template: Template) => void)[] = [];

  constructor(
    private readonly world: SearchWorld,
    /** Who sleeps is not matched: the others would wait in vain. With a session: awake there. */
    readonly isAwake: (userId: number, sid?: string, startsNow?: boolean) => boolean,
    private readonly dueRoundOf: (userId: number) => DueRound | undefined = () => undefined,
  ) {}

  onStatus(listener: StatusListener) {
    this.statusListeners.push(listener);
  }

  /** Players have come to a battle's room, or have gone. */
  onRoom(listener: (template: Template) => void) {
    this.roomListeners.push(listener);
  }

  statusOf(userId: number): SearchStatus {
    const { tables, templates } = this.world;
    const seat = tables.seatOf(userId, 'battle');
    const template = templates.find(seat?.order.templateId);
    if (seat && template) return { state: 'matched', seat, template };
    for (const room of this.rooms.values()) {
      const search = room.searches.find((one) => one.userId === userId);
      if (!search) continue;
      const others = this.awakeIn(room).filter((one) => one !== search);
      const people = [search, ...others].map((one) => tables.person(one.userId));
      return { state: 'searching', search, people: [...people, ...room.guests].slice(0, search.template.players) };
    }
    return { state: 'idle' };
  }

  /** Of the battle that the user searches for or plays. */
  templateOf(userId: number): Template | undefined {
    const status = this.statusOf(userId);
    if (status.state === 'idle') return undefined;
    return status.state === 'searching' ? status.search.template : status.template;
  }

  /** Until when the battle that the user searches for or plays can last. */
  busyUntil(userId: number): number {
    const template = this.templateOf(userId);
    return template ? this.latestEndOf(template) : 0;
  }

  /** Undefined when the search has begun. */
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
    const message = this.hindrance(userId, template, seen);
    if (message) return { statusCode: JOIN_STATUS_CODES.ALLOCATION_FAILED, message };
    const refusal = entryRefusal(this.world, userId, termsOf(template, this.world.settings));
    if (refusal) return refusal;
    this.enter(userId, template, seen, sid);
    return undefined;
  }

  /** Why the user cannot begin this battle now, however much money there is. */
  hindrance(userId: number, template: Template, seen: SeenTerms): string | undefined {
    const closed = this.closedFor(userId, template);
    if (closed) return closed;
    const round = this.dueRoundOf(userId);
    // The round's table waits only for seconds, and its buy-in would be lost.
    if (round && this.latestEndOf(template) > round.startsAt) {
      return `Your match in ${round.name} starts soon. This battle could last longer.`;
    }
    return termsNews(seen, termsNow(this.world, userId, template));
  }

  /** False when the user does not search for this battle, or began to only after that time. */
  leave(userId: number, templateId?: number, leftAt = Number.POSITIVE_INFINITY): boolean {
    const status = this.statusOf(userId);
    if (status.state !== 'searching' || status.search.beganAt > leftAt) return false;
    if ((templateId ?? status.search.template.id) !== status.search.template.id) return false;
    this.remove(status.search);
    this.tellStatus(userId);
    return true;
  }

  countOn = (templateId: number) => this.rooms.get(templateId)?.searches.length ?? 0;

  isOn = (userId: number, templateId: number) =>
    this.rooms.get(templateId)?.searches.some((one) => one.userId === userId) ?? false;

  usersOn = (templateId: number) => (this.rooms.get(templateId)?.searches ?? []).map(({ userId }) => userId);

  freeLeft(userId: number, { id, freeADay = 0, freePlayed = 0 }: Template): number {
    const paidInAt = this.paidInToday(userId);
    const isCounted = (one: (typeof this.freePlayed)[number]) =>
      one.userId === userId && one.templateId === id && this.isToday(one.at) && one.at >= (paidInAt ?? 0);
    return Math.max(0, freeADay - this.freePlayed.filter(isCounted).length - (paidInAt ? 0 : freePlayed));
  }

  isFreeLimitGone = (userId: number, { isFreeLimitGone = false }: Template) =>
    isFreeLimitGone && !this.paidInToday(userId);

  /** A deposit opens the free battles of its day anew. */
  private paidInToday(userId: number): number | undefined {
    const paidAt = this.world.orders.paidBy(userId).orders[0]?.paidAt;
    return paidAt && this.isToday(paidAt) ? paidAt : undefined;
  }

  /** A player whose phone has slept can be matched again. */
  wake(userId: number) {
    const status = this.statusOf(userId);
    if (status.state === 'searching' && !status.search.template.gathering) this.match(status.search.template);
  }

  /** Who goes on looking at another window would never be matched: the search ends, and can be begun there. */
  follow(userId: number, isElsewhere: (sid?: string) => boolean) {
    const status = this.statusOf(userId);
    if (status.state !== 'searching' || status.search.template.gathering) return;
    const { search } = status;
    const now = this.world.clock.now();
    search.elsewhereAt = isElsewhere(search.sid) ? (search.elsewhereAt ?? now) : undefined;
    if (now - (search.elsewhereAt ?? now) >= ELSEWHERE_MS) this.end(search, NO_PLAYERS);
  }

  /** Who signs out, or is signed out, searches no more. */
  endSession(sid: string) {
    const searches = [...this.rooms.values()].flatMap((room) => room.searches);
    for (const { userId } of searches.filter((one) => one.sid === sid)) this.leave(userId);
  }

  /** Ends everybody's search for a battle that is called off. */
  cancel(template: Template, message: string) {
    for (const search of [...(this.rooms.get(template.id)?.searches ?? [])]) this.end(search, message);
  }

  /** Ends everybody's search for a battle that is not what it was when they began. */
  dismissAll({ id }: Template, message: string) {
    for (const search of [...(this.rooms.get(id)?.searches ?? [])]) this.dismiss(search, message);
  }

  /** Who asks for the same battle again, perhaps on another device, goes on with the search there. */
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

  /** Why nobody, or not this user, can enter the battle now, whatever the purse holds. */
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
    // The match clock stands still in extra time, and cuts off nobody's last turn.
    const besidesClockMs = template.players * (extraTimeMs + turnMs);
    return clock.now() + searchMs + arrivalMs + matchMsOf(template) + besidesClockMs;
  }

  private enter(userId: number, template: Template, seen: SeenTerms, sid?: string) {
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
    this.tellRoom(template);
    if (gathering) return;
    this.match(template);
    if (template.hasGuests && room.searches.length === 1) this.expectGuest(template, this.guestMs[0]);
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
    this.tellRoom(search.template);
  }

  private end(search: Search, message: string) {
    this.remove(search);
    this.tellStatus(search.userId, { template: search.template, message });
  }

  /** It is of no use to search for the same again. */
  private dismiss(search: Search, message: string) {
    this.remove(search);
    this.tellStatus(search.userId, { message });
  }

  private expectGuest(template: Template, ms: number) {
    const room = this.rooms.get(template.id);
    if (!room) return;
    room.stopGuests();
    room.stopGuests = this.world.clock.at(this.world.clock.now() + ms, () => {
      const awake = this.awakeIn(room);
      if (Math.max(1, awake.length) + room.guests.length < template.players) {
        room.guests.push(this.world.tables.guest(awake.map(({ userId }) => userId)));
      }
      this.match(template);
      if (this.rooms.get(template.id) !== room) return;
      this.tellRoom(template);
      this.expectGuest(template, this.guestMs[1]);
    });
  }

  /** The gathering is over: guests fill up the tables, if the battle has any, and who sleeps is left behind. */
  private startContest(template: Template) {
    const room = this.rooms.get(template.id);
    if (!room) return;
    const { players, hasGuests } = template;
    this.match(template);
    while (hasGuests && this.awakeIn(room).length > 0) {
      const awake = this.awakeIn(room).map(({ userId }) => userId);
      while (awake.length + room.guests.length < players) room.guests.push(this.world.tables.guest(awake));
      this.match(template);
    }
    this.cancel(template, hasGuests ? 'The contest has started without you.' : NO_PLAYERS);
  }

  /** Many come back to a contest only seconds before it starts. */
  private awakeIn = (room: Room) =>
    room.searches.filter(({ userId, sid, template }) => this.isAwake(userId, sid, template.gathering !== undefined));

  /** Opens a table as soon as it has enough players. Nobody has paid before, and who may not ends only the own search. */
  private match(template: Template) {
    const room = this.rooms.get(template.id);
    if (!room) return;
    const awake = this.awakeIn(room);
    if (awake.length === 0 || awake.length + room.guests.length < template.players) return;
    const seated = awake.slice(0, template.players);
    if (this.turnAway(seated, template)) {
      this.match(template);
      return;
    }
    const userIds = seated.map(({ userId }) => userId);
    const guests = room.guests.splice(0, template.players - seated.length);
    const table = this.world.tables.open({
      ...orderFor(template, userIds, guests, this.world.settings),
      onOver: ({ isCancelled }, battleId) => {
        if (isCancelled) this.forgetFree(battleId);
        for (const userId of userIds) this.tellStatus(userId);
      },
      onOut: (userId) => this.tellStatus(userId),
    });
    if ('unpaid' in table) throw new Error('Everybody could pay a moment ago');
    this.seat(seated, template, table.battleId);
    this.match(template);
  }

  /** Money, limits, taxes and the law may have changed since the search began. True when somebody has to go. */
  private turnAway(seated: Search[], template: Template): boolean {
    const terms = termsOf(template, this.world.settings);
    let isAnyRefused = false;
    for (const search of seated) {
      const message =
        entryRefusal(this.world, search.userId, terms)?.message ??
        termsNews(search.seen, termsNow(this.world, search.userId, template));
      if (!message) continue;
      isAnyRefused = true;
      this.dismiss(search, message);
    }
    return isAnyRefused;
  }

  /** Spent elsewhere during the search, they would leave more to pay in cash. So would a bonus, which no tile counts. */
  private withCredits = (userId: number, template: Template, seen: SeenTerms): SeenTerms => ({
    ...seen,
    credits: Math.max(seen.credits ?? 0, termsNow(this.world, userId, template).credits ?? 0),
  });

  private seat(seated: Search[], { id: templateId, fee }: Template, battleId: string) {
    for (const search of seated) {
      const { userId } = search;
      if (fee === 0) this.freePlayed.push({ userId, templateId, battleId, at: this.world.clock.now() });
      this.remove(search);
      this.tellStatus(userId);
    }
  }

  private forgetFree(battleId: string) {
    const kept = this.freePlayed.filter((one) => one.battleId !== battleId);
    this.freePlayed.splice(0, this.freePlayed.length, ...kept);
  }

  private isToday = (at: number) => dayOf(at) === dayOf(this.world.clock.now());

  private tellStatus(userId: number, ended?: SearchEnd) {
    for (const tell of this.statusListeners) tell(userId, ended);
  }

  private tellRoom(template: Template) {
    for (const tell of this.roomListeners) tell(template);
  }
}

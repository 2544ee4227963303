import { decodeLobbyFrame, encodeLobbyFrame, type LobbyBody, type LobbyBodyInit } from '@/protocol/lobbyFrames';
import { MessageType } from '@/protocol/lobbyValues';
import { CLOSE_TYPE } from '@/protocol/tableValues';
import { SESSION_COOKIE, type Sessions } from '../accounts/sessions';
import type { Clock } from '../clock';
import type { Connection, SocketHub } from '../sockets/socketHub';

/** A phone that sleeps sends no pings. */
const AWAKE_MS = 5_000;
/** Whoever comes back may have left the search meanwhile: so long the app has to say it before a match is paid for. */
const RETURN_MS = 3_000;

interface Window {
  connection: Connection;
  sid: string;
  heardAt: number;
  /** Only where the player is "here" a match can be found. "elsewhere": another window of the session searches. */
  player: 'here' | 'returning' | 'elsewhere';
  /** The app lies behind another one, though its line is alive. */
  isAway: boolean;
}

/** Those that are looked at, if any is: tabs behind them are heard as well. */
function frontOf(windows: Window[]): Window[] {
  const inFront = windows.filter(({ isAway }) => !isAway);
  return inFront.length > 0 ? inFront : windows;
}

/** A record, or what makes it for whoever reaches this server under that address. */
type BodyFor<Type extends MessageType> = LobbyBodyInit<Type> | ((origin: string) => LobbyBodyInit<Type>);
type Listener<Type extends MessageType> = (userId: number, body: LobbyBody<Type>, connection: Connection) => void;

/** The lobby socket: what the server says to signed-in users, in all their windows, and what they say. */
export class LobbyLine {
  private readonly windows = new Set<Window>();
  private readonly listeners = new Map<MessageType, Listener<never>[]>();
  private readonly wakers: ((userId: number) => void)[] = [];
  private readonly openers: ((userId: number, url: URL) => void)[] = [];
  private told = 0;

  constructor(private readonly world: { clock: Clock; sessions: Sessions; sockets: SocketHub }) {
    const { sessions, sockets } = world;
    const sidIn = (url: URL) => url.searchParams.get(SESSION_COOKIE) ?? '';
    sockets.addDoor({
      kind: 'lobby',
      isMine: (path) => path === '/lobby' || path === '/v2/lobby',
      admit: (url) => sessions.userOf(sidIn(url)),
      greet: (connection, url) => {
        for (const open of this.openers) open(connection.userId, url);
        this.welcome(connection, sidIn(url));
      },
      turnAwayCode: CLOSE_TYPE.NO_RECONN,
    });
    sessions.onEnded((ended) => {
      for (const { connection, sid } of this.windows) if (sid === ended) connection.close(CLOSE_TYPE.NO_RECONN);
    });
  }

  tell<Type extends MessageType>(to: number | Connection, type: Type, body: BodyFor<Type>) {
    this.told += 1;
    const connections = typeof to === 'number' ? this.windowsOf(to).map(({ connection }) => connection) : [to];
    for (const connection of connections) {
      const record = typeof body === 'function' ? body(connection.origin) : body;
      const frame = encodeLobbyFrame(type, record, String(this.told));
      connection.send(frame, type === MessageType.PING_RESPONSE);
    }
  }

  on<Type extends MessageType>(type: Type, listener: Listener<Type>) {
    this.listeners.set(type, [...(this.listeners.get(type) ?? []), listener]);
  }

  /** For what an app says in its line's address, before its player counts as there. */
  onOpen(opener: (userId: number, url: URL) => void) {
    this.openers.push(opener);
  }

  /** For those who may be matched again after their phone has slept. */
  onAwake(listener: (userId: number) => void) {
    this.wakers.push(listener);
  }

  /** With a session: whether its search is still looked at where it was begun. What starts now waits for no return. */
  isAwake(userId: number, sid?: string, startsNow = false): boolean {
    const now = Date.now();
    const isThere = ({ player, isAway }: Window) => (startsNow ? player !== 'elsewhere' : player === 'here' && !isAway);
    const isMeant = (window: Window) => sid === undefined || (window.sid === sid && isThere(window));
    return this.windowsOf(userId).some((window) => now - window.heardAt < AWAKE_MS && isMeant(window));
  }

  /** Whether the player looks at another window, and the one in which the session searches is gone or behind it. */
  isElsewhere(userId: number, sid?: string): boolean {
    const heard = this.windowsOf(userId).filter(({ heardAt }) => Date.now() - heardAt < AWAKE_MS);
    // Another device may only lie open beside a phone that is back in a moment.
    const own = frontOf(heard.filter((window) => window.sid === sid));
    return heard.some(({ isAway }) => !isAway) && own.every(({ player }) => player === 'elsewhere');
  }

  /** A session has begun to search, in the window that was heard last: the app asks how its line is right before. */
  noteSearch(userId: number, sid: string) {
    const windows = this.windowsOf(userId).filter((window) => window.sid === sid);
    const heardAt = Math.max(...frontOf(windows).map((window) => window.heardAt));
    for (const window of windows) window.player = window.heardAt === heardAt ? 'here' : 'elsewhere';
    this.wake(userId);
  }

  players(): { userId: number; isFreeApp: boolean }[] {
    const players = [...this.windows].map(({ connection: { userId }, sid }) => ({
      userId,
      isFreeApp: this.world.sessions.isFreeApp(sid),
    }));
    return [...new Map(players.map((player) => [player.userId, player])).values()];
  }

  private windowsOf = (userId: number) => [...this.windows].filter(({ connection }) => connection.userId === userId);

  private welcome(connection: Connection, sid: string) {
    const window: Window = { connection, sid, heardAt: 0, player: 'here', isAway: false };
    this.windows.add(window);
    connection.onClose(() => this.windows.delete(window));
    connection.onFrame((bytes) => this.receive(window, bytes));
    this.heard(window);
  }

  private receive(window: Window, bytes: Uint8Array) {
    const { connection } = window;
    const { type, message } = decodeLobbyFrame(bytes);
    this.heard(window);
    if (type === MessageType.PING_REQUEST) {
      const isBack = window.isAway && !message.isAway;
      window.isAway = message.isAway;
      if (isBack) this.wake(connection.userId);
      this.tell(connection, MessageType.PING_RESPONSE, {
        requestMessageEpochTime: message.currentEpochTime,
        serverEpochTime: this.world.clock.now(),
      });
    }
    for (const listener of this.listeners.get(type) ?? []) listener(connection.userId, message as never, connection);
  }

  private heard(window: Window) {
    const now = Date.now();
    const hasSlept = now - window.heardAt >= AWAKE_MS;
    window.heardAt = now;
    if (!hasSlept || window.player === 'elsewhere') return;
    window.player = 'returning';
    const settle = () => {
      if (window.player === 'returning') window.player = 'here';
      this.wake(window.connection.userId);
    };
    setTimeout(settle, RETURN_MS).unref();
  }

  private wake(userId: number) {
    for (const wake of this.wakers) wake(userId);
  }
}

import { decodeLobbyFrame, encodeLobbyFrame, type LobbyBody, type LobbyBodyInit } from '@/protocol/lobbyFrames';
import { MessageType } from '@/protocol/lobbyValues';
import { CLOSE_TYPE } from '@/protocol/tableValues';
import { SESSION_COOKIE, type Sessions } from '../accounts/sessions';
import type { Clock } from '../clock';
import type { Connection, SocketHub } from '../sockets/socketHub';

/** A client that has been silent for longer is offline or asleep: a sleeping phone sends no pings. */
const AWAKE_MS = 5_000;
/** A player who reconnects may have cancelled the search meanwhile. The app has this long to report that. */
const RECONNECT_GRACE_MS = 3_000;

/** One open socket: a browser window, or the app on a phone. */
interface ClientWindow {
  connection: Connection;
  /** The id of the session. Several windows of a browser share it. */
  sid: string;
  /** When the last message arrived, in real time: players stay awake when a test moves the world's clock. */
  lastSeenAt: number;
  /** Whether it has just reconnected, so that the app may still report a cancelled search. */
  isReturning: boolean;
  /** Whether another app, window or tab is in front of this one. The socket stays connected for a while. */
  isAway: boolean;
}

/** A message body, or a function that builds it for the origin under which the client reaches this server. */
type BodyFor<Type extends MessageType> = LobbyBodyInit<Type> | ((origin: string) => LobbyBodyInit<Type>);
type Listener<Type extends MessageType> = (userId: number, body: LobbyBody<Type>, connection: Connection) => void;

/**
 * The lobby socket: sends messages to signed-in users in all their windows, and receives theirs. It also knows whether
 * players have the app in front of them, because a match charges them as soon as it is found.
 */
export class LobbySocket {
  private readonly windows = new Set<ClientWindow>();
  private readonly listeners = new Map<MessageType, Listener<never>[]>();
  private readonly awakeListeners: ((userId: number) => void)[] = [];
  private readonly openListeners: ((userId: number, url: URL) => void)[] = [];
  private sentCount = 0;

  constructor(private readonly world: { clock: Clock; sessions: Sessions; sockets: SocketHub }) {
    const { sessions, sockets } = world;
    const sidIn = (url: URL) => url.searchParams.get(SESSION_COOKIE) ?? '';
    sockets.addRoute({
      kind: 'lobby',
      matches: (path) => path === '/lobby' || path === '/v2/lobby',
      authenticate: (url) => sessions.userOf(sidIn(url)),
      onConnect: (connection, url) => {
        for (const listener of this.openListeners) listener(connection.userId, url);
        this.addWindow(connection, sidIn(url));
      },
      rejectCode: CLOSE_TYPE.NO_RECONN,
    });
    sessions.onEnded((ended) => {
      for (const { connection, sid } of this.windows) if (sid === ended) connection.close(CLOSE_TYPE.NO_RECONN);
    });
  }

  send<Type extends MessageType>(to: number | Connection, type: Type, body: BodyFor<Type>) {
    this.sentCount += 1;
    const connections = typeof to === 'number' ? this.windowsOf(to).map(({ connection }) => connection) : [to];
    for (const connection of connections) {
      const record = typeof body === 'function' ? body(connection.origin) : body;
      const frame = encodeLobbyFrame(type, record, String(this.sentCount));
      // Marked so that tests can hold back responses to pings.
      const isPing = type === MessageType.PING_RESPONSE;
      connection.send(frame, isPing);
    }
  }

  on<Type extends MessageType>(type: Type, listener: Listener<Type>) {
    this.listeners.set(type, [...(this.listeners.get(type) ?? []), listener]);
  }

  /** The listener runs before the player can be matched, because the URL may report a cancelled search. */
  onOpen(listener: (userId: number, url: URL) => void) {
    this.openListeners.push(listener);
  }

  /** Registers a listener that is called when a user may be matched again, for example after their phone was asleep. */
  onAwake(listener: (userId: number) => void) {
    this.awakeListeners.push(listener);
  }

  /**
   * Whether the user is online. With `sid`, they must also be looking at a window of that session, which must not have
   * just reconnected. With `startsNow`, any window of the session is enough: the contest cannot wait.
   */
  isAwake(userId: number, sid?: string, startsNow = false): boolean {
    const now = Date.now();
    const isPresent = ({ isReturning, isAway }: ClientWindow) => startsNow || !(isReturning || isAway);
    const matches = (window: ClientWindow) => sid === undefined || (window.sid === sid && isPresent(window));
    return this.windowsOf(userId).some((window) => now - window.lastSeenAt < AWAKE_MS && matches(window));
  }

  /** Call this when a session joins a battle: it can be matched at once, even if it has only just reconnected. */
  endGracePeriods(userId: number, sid: string) {
    for (const window of this.windowsOf(userId)) if (window.sid === sid) window.isReturning = false;
    this.notifyAwake(userId);
  }

  players(): { userId: number; isFreeApp: boolean }[] {
    const players = [...this.windows].map(({ connection: { userId }, sid }) => ({
      userId,
      isFreeApp: this.world.sessions.isFreeApp(sid),
    }));
    return [...new Map(players.map((player) => [player.userId, player])).values()];
  }

  private windowsOf = (userId: number) => [...this.windows].filter(({ connection }) => connection.userId === userId);

  private addWindow(connection: Connection, sid: string) {
    const window: ClientWindow = { connection, sid, lastSeenAt: 0, isReturning: false, isAway: false };
    this.windows.add(window);
    connection.onClose(() => this.windows.delete(window));
    connection.onFrame((bytes) => this.receive(window, bytes));
    this.markSeen(window);
  }

  private receive(window: ClientWindow, bytes: Uint8Array) {
    const { connection } = window;
    const { type, message } = decodeLobbyFrame(bytes);
    this.markSeen(window);
    if (type === MessageType.PING_REQUEST) {
      const hasReturned = window.isAway && !message.isAway;
      window.isAway = message.isAway;
      if (hasReturned) this.notifyAwake(connection.userId);
      this.send(connection, MessageType.PING_RESPONSE, {
        requestMessageEpochTime: message.currentEpochTime,
        serverEpochTime: this.world.clock.now(),
      });
    }
    for (const listener of this.listeners.get(type) ?? []) listener(connection.userId, message as never, connection);
  }

  /** Notes that the window is awake. If it is new or was silent, its player can be matched after the grace period. */
  private markSeen(window: ClientWindow) {
    const now = Date.now();
    const wasSilent = now - window.lastSeenAt >= AWAKE_MS;
    window.lastSeenAt = now;
    if (!wasSilent) return;
    window.isReturning = true;
    const endGracePeriod = () => {
      window.isReturning = false;
      this.notifyAwake(window.connection.userId);
    };
    setTimeout(endGracePeriod, RECONNECT_GRACE_MS).unref();
  }

  private notifyAwake(userId: number) {
    for (const listener of this.awakeListeners) listener(userId);
  }
}

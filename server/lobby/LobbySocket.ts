import { decodeLobbyFrame, encodeLobbyFrame, type LobbyBody, type LobbyBodyInit } from '@/protocol/lobbyFrames';
import { MessageType } from '@/protocol/lobbyValues';
import { CLOSE_TYPE } from '@/protocol/tableValues';
import { SESSION_COOKIE, type Sessions } from '../accounts/sessions';
import type { Clock } from '../clock';
import type { Connection, SocketHub } from '../sockets/socketHub';

/** A client that has been silent for longer is offline or asleep: a sleeping phone sends no pings. */
const AWAKE_MS = 5_000;
/** A player who reconnects may have cancelled the search. The app has this long to say so before they are charged. */
const RECONNECT_GRACE_MS = 3_000;

interface ClientWindow {
  connection: Connection;
  sid: string;
  lastSeenAt: number;
  /** A match is only found while this is "here". "elsewhere" means that another window of the session is searching. */
  player: 'here' | 'returning' | 'elsewhere';
  /** Another app is in front of ours, though the socket is still connected. */
  isAway: boolean;
}

/** Returns the windows in front, or all if there is none: background tabs keep sending as well. */
function foregroundWindows(windows: ClientWindow[]): ClientWindow[] {
  const inFront = windows.filter(({ isAway }) => !isAway);
  return inFront.length > 0 ? inFront : windows;
}

/** A message body, or a function that builds it for the origin under which the client reaches this server. */
type BodyFor<Type extends MessageType> = LobbyBodyInit<Type> | ((origin: string) => LobbyBodyInit<Type>);
type Listener<Type extends MessageType> = (userId: number, body: LobbyBody<Type>, connection: Connection) => void;

/** The lobby socket: sends messages to signed-in users in all their windows, and receives theirs. */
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
      connection.send(frame, type === MessageType.PING_RESPONSE);
    }
  }

  on<Type extends MessageType>(type: Type, listener: Listener<Type>) {
    this.listeners.set(type, [...(this.listeners.get(type) ?? []), listener]);
  }

  /** Called with a new socket's URL, before its player counts as present: the URL can report a cancelled search. */
  onOpen(listener: (userId: number, url: URL) => void) {
    this.openListeners.push(listener);
  }

  /** Called when a user may be matched again, for example after their phone was asleep. */
  onAwake(listener: (userId: number) => void) {
    this.awakeListeners.push(listener);
  }

  /**
   * Whether the user is online. With `sid`, they must also be looking at the window in which that session searches.
   * With `startsNow`, players who have just reconnected or are in another app count too.
   */
  isAwake(userId: number, sid?: string, startsNow = false): boolean {
    const now = Date.now();
    const isPresent = ({ player, isAway }: ClientWindow) =>
      startsNow ? player !== 'elsewhere' : player === 'here' && !isAway;
    const matches = (window: ClientWindow) => sid === undefined || (window.sid === sid && isPresent(window));
    return this.windowsOf(userId).some((window) => now - window.lastSeenAt < AWAKE_MS && matches(window));
  }

  /** Whether the user is looking at another window, and the one in which the session searches is closed or behind. */
  isElsewhere(userId: number, sid?: string): boolean {
    const awake = this.windowsOf(userId).filter(({ lastSeenAt }) => Date.now() - lastSeenAt < AWAKE_MS);
    // False while the searching phone is only in another app: a second device may just lie open next to it.
    const ownWindows = foregroundWindows(awake.filter((window) => window.sid === sid));
    return awake.some(({ isAway }) => !isAway) && ownWindows.every(({ player }) => player === 'elsewhere');
  }

  /** Marks the window in which a session started to search: the last one heard, since the app pings right before. */
  markSearchWindow(userId: number, sid: string) {
    const windows = this.windowsOf(userId).filter((window) => window.sid === sid);
    const lastSeenAt = Math.max(...foregroundWindows(windows).map((window) => window.lastSeenAt));
    for (const window of windows) window.player = window.lastSeenAt === lastSeenAt ? 'here' : 'elsewhere';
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
    const window: ClientWindow = { connection, sid, lastSeenAt: 0, player: 'here', isAway: false };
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
      const isBack = window.isAway && !message.isAway;
      window.isAway = message.isAway;
      if (isBack) this.notifyAwake(connection.userId);
      this.send(connection, MessageType.PING_RESPONSE, {
        requestMessageEpochTime: message.currentEpochTime,
        serverEpochTime: this.world.clock.now(),
      });
    }
    for (const listener of this.listeners.get(type) ?? []) listener(connection.userId, message as never, connection);
  }

  private markSeen(window: ClientWindow) {
    const now = Date.now();
    const wasSilent = now - window.lastSeenAt >= AWAKE_MS;
    window.lastSeenAt = now;
    if (!wasSilent || window.player === 'elsewhere') return;
    window.player = 'returning';
    const settle = () => {
      if (window.player === 'returning') window.player = 'here';
      this.notifyAwake(window.connection.userId);
    };
    setTimeout(settle, RECONNECT_GRACE_MS).unref();
  }

  private notifyAwake(userId: number) {
    for (const listener of this.awakeListeners) listener(userId);
  }
}

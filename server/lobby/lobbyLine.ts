import { decodeLobbyFrame, encodeLobbyFrame, type LobbyBody, type LobbyBodyInit } from '@/protocol/lobbyFrames';
import { MessageType } from '@/protocol/lobbyValues';
import { CLOSE_TYPE } from '@/protocol/tableValues';
import { SESSION_COOKIE, type Sessions } from '../accounts/sessions';
import type { Clock } from '../clock';
import type { Connection, SocketHub } from '../sockets/socketHub';

/** A phone that sleeps sends no pings. */
const AWAKE_MS = 5_000;

interface Window {
  connection: Connection;
  sid: string;
  heardAt: number;
}

/** A record, or what makes it for whoever reaches this server under that address. */
type BodyFor<Type extends MessageType> = LobbyBodyInit<Type> | ((origin: string) => LobbyBodyInit<Type>);
type Listener<Type extends MessageType> = (userId: number, body: LobbyBody<Type>, connection: Connection) => void;

/** The lobby socket: what the server says to signed-in users, in all their windows, and what they say. */
export class LobbyLine {
  private readonly windows = new Set<Window>();
  private readonly listeners = new Map<MessageType, Listener<never>[]>();
  private readonly wakers: ((userId: number) => void)[] = [];
  private told = 0;

  constructor(private readonly world: { clock: Clock; sessions: Sessions; sockets: SocketHub }) {
    const { sessions, sockets } = world;
    const sidIn = (url: URL) => url.searchParams.get(SESSION_COOKIE) ?? '';
    sockets.addDoor({
      kind: 'lobby',
      isMine: (path) => path === '/lobby' || path === '/v2/lobby',
      admit: (url) => sessions.userOf(sidIn(url)),
      greet: (connection, url) => this.welcome(connection, sidIn(url)),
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

  /** For those who may be matched again after their phone has slept. */
  onAwake(listener: (userId: number) => void) {
    this.wakers.push(listener);
  }

  isAwake(userId: number): boolean {
    return this.windowsOf(userId).some(({ heardAt }) => Date.now() - heardAt < AWAKE_MS);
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
    const window: Window = { connection, sid, heardAt: 0 };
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
      this.tell(connection, MessageType.PING_RESPONSE, {
        requestMessageEpochTime: message.currentEpochTime,
        serverEpochTime: this.world.clock.now(),
      });
    }
    for (const listener of this.listeners.get(type) ?? []) listener(connection.userId, message as never, connection);
  }

  private heard(window: Window) {
    const { userId } = window.connection;
    const wasAwake = this.isAwake(userId);
    window.heardAt = Date.now();
    if (!wasAwake) for (const wake of this.wakers) wake(userId);
  }
}

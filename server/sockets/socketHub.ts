import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { type WebSocket, WebSocketServer } from 'ws';
import { encodeCloseCode } from '@/protocol/closeCodes';
import { log } from '@/protocol/log';
import type { CLOSE_TYPE } from '@/protocol/tableValues';
import type { ControlCommands, SocketKind } from '../control/contract';
import type { Control } from '../control/control';
import { originOf } from '../http/originOf';

export interface Connection {
  kind: SocketKind;
  userId: number;
  /** The origin under which the client reaches this server. */
  origin: string;
  /** Sends a frame, after the delay that a test may have set. `isPing` marks a response to a ping. */
  send(frame: Uint8Array, isPing?: boolean): void;
  close(code: number): void;
  onFrame(listener: (frame: Uint8Array) => void): void;
  onClose(listener: () => void): void;
}

/** Returns the id of the user who connects, or undefined to refuse the connection. */
type Authenticate = (url: URL, request: IncomingMessage) => number | undefined;
type OnConnect = (connection: Connection, url: URL) => void;

interface SocketRoute {
  kind: SocketKind;
  matches(path: string): boolean;
  authenticate: Authenticate;
  onConnect: OnConnect;
  /** A refused client is let in and then closed with this code, because a browser cannot read a refused upgrade. */
  rejectCode?: CLOSE_TYPE;
}

/** New connections that a test has had refused (`cutSocket`): of one user, or of all. */
interface Refusal {
  kind: SocketKind;
  userId?: number;
  endsAt: number;
  /** Sends no response at all, like a network that drops packets. */
  silent?: boolean;
}

const MAX_FRAME_BYTES = 64 * 1024;
/** Standard close codes of WebSockets. */
const GOING_AWAY = 1001;
const INTERNAL_ERROR = 1011;
/** The app pings all the time until a match is over, so a connection that is silent for this long can be closed. */
const SILENCE_LIMIT_MS = 15_000;

/** All open sockets, of the lobby and of tables. Each of the two adds a route for its paths. */
export class SocketHub {
  private readonly server = new WebSocketServer({ noServer: true, maxPayload: MAX_FRAME_BYTES });
  private readonly routes: SocketRoute[] = [];
  private readonly open = new Set<Connection>();
  /** The delays that tests have set, newest first. */
  private delays: ControlCommands['slowSocket'][] = [];
  private refusals: Refusal[] = [];

  constructor(control: Control) {
    control.on('slowSocket', (command) => {
      const { kind, userId } = command;
      this.delays = [command, ...this.delays.filter((delay) => delay.kind !== kind || delay.userId !== userId)];
    });
    control.on('cutSocket', ({ kind, userId, code = GOING_AWAY, refuseMs = 0, silent }) => {
      this.refusals = this.refusals.filter((refusal) => refusal.kind !== kind || refusal.userId !== userId);
      this.refusals.push({ kind, userId, endsAt: Date.now() + refuseMs, silent });
      const cut = this.connections(kind, userId);
      for (const connection of cut) connection.close(code);
      return { cut: cut.length };
    });
  }

  addRoute(route: SocketRoute) {
    this.routes.push(route);
  }

  connections(kind: SocketKind, userId?: number): Connection[] {
    return [...this.open].filter(
      (connection) => connection.kind === kind && (userId === undefined || connection.userId === userId),
    );
  }

  upgrade(request: IncomingMessage, socket: Duplex, head: Buffer) {
    const base = originOf(request);
    const url = URL.canParse(request.url ?? '/', base) ? new URL(request.url ?? '/', base) : undefined;
    const route = url && this.routes.find(({ matches }) => matches(url.pathname));
    const userId = url && route?.authenticate(url, request);
    const refusal = this.refusals.find(
      (candidate) =>
        candidate.kind === route?.kind && (candidate.userId ?? userId) === userId && Date.now() < candidate.endsAt,
    );
    const isUnauthorized = userId === undefined && route?.rejectCode === undefined;
    if (!url || !route || isUnauthorized || refusal) {
      socket.on('error', () => socket.destroy());
      if (!refusal?.silent) socket.end('HTTP/1.1 401 Unauthorized\r\nConnection: close\r\n\r\n');
      return;
    }
    this.server.handleUpgrade(request, socket, head, (client) => {
      // Even a client that is about to be closed may send a broken frame, and an unhandled error would end the process.
      client.on('error', () => client.terminate());
      if (userId === undefined) return client.close(encodeCloseCode(route.rejectCode ?? INTERNAL_ERROR));
      guard(client, () => route.onConnect(this.connect(client, route.kind, userId, url.origin), url));
    });
  }

  private connect(client: WebSocket, kind: SocketKind, userId: number, origin: string): Connection {
    // Each frame waits for the ones before it, so that they keep their order when the delay gets shorter.
    const queue: Uint8Array[] = [];
    /** When the last frame in the queue is sent. */
    let lastSendAt = 0;
    const sendNext = () => {
      const frame = queue.shift();
      if (frame) client.send(frame);
    };
    const connection: Connection = {
      kind,
      userId,
      origin,
      send: (frame, isPing = false) => {
        const applies = (delay: ControlCommands['slowSocket']) =>
          delay.kind === kind && (delay.userId ?? userId) === userId;
        const { delayMs = 0, holdPings = false } = this.delays.find(applies) ?? {};
        if (isPing && holdPings) return;
        lastSendAt = Math.max(lastSendAt, Date.now() + delayMs);
        queue.push(frame);
        const waitMs = lastSendAt - Date.now();
        if (waitMs > 0 || queue.length > 1) setTimeout(sendNext, waitMs);
        else sendNext();
      },
      close: (code) => client.close(encodeCloseCode(code)),
      onFrame: (listener) =>
        void client.on('message', (data) => guard(client, () => listener(new Uint8Array(data as Buffer)))),
      onClose: (listener) => void client.on('close', listener),
    };
    this.open.add(connection);
    client.on('close', () => this.open.delete(connection));
    closeWhenSilent(client);
    return connection;
  }
}

function closeWhenSilent(client: WebSocket) {
  const close = () => client.terminate();
  let timer = setTimeout(close, SILENCE_LIMIT_MS);
  client.on('message', () => {
    clearTimeout(timer);
    timer = setTimeout(close, SILENCE_LIMIT_MS);
  });
  client.on('close', () => clearTimeout(timer));
}

/** An error caused by one client closes only that client's socket, instead of ending all matches. */
function guard(client: WebSocket, action: () => void) {
  try {
    action();
  } catch (failure) {
    log.error('A socket was closed:', failure);
    client.close(INTERNAL_ERROR);
  }
}

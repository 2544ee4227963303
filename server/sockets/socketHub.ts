import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { type WebSocket, WebSocketServer } from 'ws';
import { toWire } from '@/protocol/closeCodes';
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
  /** Applies the delays that a test has set. */
  send(frame: Uint8Array, isPing?: boolean): void;
  close(code: number): void;
  onFrame(listener: (frame: Uint8Array) => void): void;
  onClose(listener: () => void): void;
}

/** Returns whose connection it is, or undefined to refuse it. */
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

interface Refusal {
  kind: SocketKind;
  userId?: number;
  until: number;
  silent?: boolean;
}

const MAX_FRAME_BYTES = 64 * 1024;
const INTERNAL_ERROR = 1011;
/** The app pings all the time, so a connection that is silent for this long is dead. */
const SILENCE_LIMIT_MS = 15_000;

/** All open sockets. Each feature adds a route for its paths. */
export class SocketHub {
  private readonly server = new WebSocketServer({ noServer: true, maxPayload: MAX_FRAME_BYTES });
  private readonly routes: SocketRoute[] = [];
  private readonly open = new Set<Connection>();
  /** Newest first. */
  private slow: ControlCommands['slowSocket'][] = [];
  private refusals: Refusal[] = [];

  constructor(control: Control) {
    control.on('slowSocket', (command) => {
      const { kind, userId } = command;
      this.slow = [command, ...this.slow.filter((one) => one.kind !== kind || one.userId !== userId)];
    });
    control.on('cutSocket', ({ kind, userId, code = 1001, refuseMs = 0, silent }) => {
      this.refusals = this.refusals.filter((one) => one.kind !== kind || one.userId !== userId);
      this.refusals.push({ kind, userId, until: Date.now() + refuseMs, silent });
      const cut = this.connections(kind, userId);
      for (const connection of cut) connection.close(code);
      return { cut: cut.length };
    });
  }

  addRoute(route: SocketRoute) {
    this.routes.push(route);
  }

  connections(kind: SocketKind, userId?: number): Connection[] {
    return [...this.open].filter((one) => one.kind === kind && (userId === undefined || one.userId === userId));
  }

  upgrade(request: IncomingMessage, socket: Duplex, head: Buffer) {
    const base = originOf(request);
    const url = URL.canParse(request.url ?? '/', base) ? new URL(request.url ?? '/', base) : undefined;
    const route = url && this.routes.find(({ matches }) => matches(url.pathname));
    const userId = url && route?.authenticate(url, request);
    const refusal = this.refusals.find(
      (one) => one.kind === route?.kind && (one.userId ?? userId) === userId && Date.now() < one.until,
    );
    const isUnknown = userId === undefined && route?.rejectCode === undefined;
    if (!url || !route || isUnknown || refusal) {
      socket.on('error', () => socket.destroy());
      if (!refusal?.silent) socket.end('HTTP/1.1 401 Unauthorized\r\nConnection: close\r\n\r\n');
      return;
    }
    this.server.handleUpgrade(request, socket, head, (client) => {
      // Even a client that is about to be closed may send a broken frame, and an unhandled error would end the process.
      client.on('error', () => client.terminate());
      if (userId === undefined) return client.close(toWire(route.rejectCode ?? INTERNAL_ERROR));
      guard(client, () => route.onConnect(this.connect(client, route.kind, userId, url.origin), url));
    });
  }

  private connect(client: WebSocket, kind: SocketKind, userId: number, origin: string): Connection {
    // Frames keep their order, even when a delay ends.
    const queue: Uint8Array[] = [];
    let freeAt = 0;
    const sendNext = () => {
      const frame = queue.shift();
      if (frame) client.send(frame);
    };
    const connection: Connection = {
      kind,
      userId,
      origin,
      send: (frame, isPing = false) => {
        const applies = (one: ControlCommands['slowSocket']) => one.kind === kind && (one.userId ?? userId) === userId;
        const { delayMs = 0, holdPings = false } = this.slow.find(applies) ?? {};
        if (isPing && holdPings) return;
        freeAt = Math.max(freeAt, Date.now() + delayMs);
        queue.push(frame);
        const waitMs = freeAt - Date.now();
        if (waitMs > 0 || queue.length > 1) setTimeout(sendNext, waitMs);
        else sendNext();
      },
      close: (code) => client.close(toWire(code)),
      onFrame: (listener) =>
        void client.on('message', (data) => guard(client, () => listener(new Uint8Array(data as Buffer)))),
      onClose: (listener) => void client.on('close', listener),
    };
    this.open.add(connection);
    client.on('close', () => this.open.delete(connection));
    dropWhenSilent(client);
    return connection;
  }
}

function dropWhenSilent(client: WebSocket) {
  const drop = () => client.terminate();
  let limit = setTimeout(drop, SILENCE_LIMIT_MS);
  client.on('message', () => {
    clearTimeout(limit);
    limit = setTimeout(drop, SILENCE_LIMIT_MS);
  });
  client.on('close', () => clearTimeout(limit));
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

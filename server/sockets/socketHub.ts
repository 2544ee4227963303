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
  /** The address by which the other side reaches this server. */
  origin: string;
  /** Obeys the delays that a test has set. */
  send(frame: Uint8Array, isPing?: boolean): void;
  close(code: number): void;
  onFrame(listener: (frame: Uint8Array) => void): void;
  onClose(listener: () => void): void;
}

/** Says whose connection it is, or refuses it. */
type Admit = (url: URL, request: IncomingMessage) => number | undefined;
type Greet = (connection: Connection, url: URL) => void;

interface Door {
  kind: SocketKind;
  isMine(path: string): boolean;
  admit: Admit;
  greet: Greet;
  /** Whoever is not admitted gets in and is sent away with this code: a page cannot read a refused upgrade. */
  turnAwayCode?: CLOSE_TYPE;
}

interface Refusal {
  kind: SocketKind;
  userId?: number;
  until: number;
  silent?: boolean;
}

const MAX_FRAME_BYTES = 64 * 1024;
const INTERNAL_ERROR = 1011;
/** The app pings all the time, so a line that says nothing for so long is dead. */
const SILENCE_LIMIT_MS = 15_000;

/** All open sockets. A feature adds a door for its paths. */
export class SocketHub {
  private readonly server = new WebSocketServer({ noServer: true, maxPayload: MAX_FRAME_BYTES });
  private readonly doors: Door[] = [];
  private readonly open = new Set<Connection>();
  /** The newest first. */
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

  addDoor(door: Door) {
    this.doors.push(door);
  }

  connections(kind: SocketKind, userId?: number): Connection[] {
    return [...this.open].filter((one) => one.kind === kind && (userId === undefined || one.userId === userId));
  }

  upgrade(request: IncomingMessage, socket: Duplex, head: Buffer) {
    const base = originOf(request);
    const url = URL.canParse(request.url ?? '/', base) ? new URL(request.url ?? '/', base) : undefined;
    const door = url && this.doors.find(({ isMine }) => isMine(url.pathname));
    const userId = url && door?.admit(url, request);
    const refusal = this.refusals.find(
      (one) => one.kind === door?.kind && (one.userId ?? userId) === userId && Date.now() < one.until,
    );
    const isUnknown = userId === undefined && door?.turnAwayCode === undefined;
    if (!url || !door || isUnknown || refusal) {
      socket.on('error', () => socket.destroy());
      if (!refusal?.silent) socket.end('HTTP/1.1 401 Unauthorized\r\nConnection: close\r\n\r\n');
      return;
    }
    this.server.handleUpgrade(request, socket, head, (client) => {
      // Also one that is being turned away may send a broken frame, and a failure that nobody hears ends the process.
      client.on('error', () => client.terminate());
      if (userId === undefined) return client.close(toWire(door.turnAwayCode ?? INTERNAL_ERROR));
      guard(client, () => door.greet(this.connect(client, door.kind, userId, url.origin), url));
    });
  }

  private connect(client: WebSocket, kind: SocketKind, userId: number, origin: string): Connection {
    // Frames keep their order, also when a delay ends.
    const held: Uint8Array[] = [];
    let freeAt = 0;
    const sendNext = () => {
      const frame = held.shift();
      if (frame) client.send(frame);
    };
    const connection: Connection = {
      kind,
      userId,
      origin,
      send: (frame, isPing = false) => {
        const isMeant = (one: ControlCommands['slowSocket']) => one.kind === kind && (one.userId ?? userId) === userId;
        const { delayMs = 0, holdPings = false } = this.slow.find(isMeant) ?? {};
        if (isPing && holdPings) return;
        freeAt = Math.max(freeAt, Date.now() + delayMs);
        held.push(frame);
        const waitMs = freeAt - Date.now();
        if (waitMs > 0 || held.length > 1) setTimeout(sendNext, waitMs);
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

/** What one client brings about ends that client's socket, not everybody's matches. */
function guard(client: WebSocket, action: () => void) {
  try {
    action();
  } catch (failure) {
    log.error('A socket was closed:', failure);
    client.close(INTERNAL_ERROR);
  }
}

import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { type WebSocket, WebSocketServer } from 'ws';
import { toWire } from '@/protocol/closeCodes';
import type { ControlCommands, SocketKind } from '../control/contract';
import type { Control } from '../control/control';

export interface Connection {
  kind: SocketKind;
  userId: number;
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
}

/** All open sockets. A feature adds a door for its paths. */
export class SocketHub {
  private readonly server = new WebSocketServer({ noServer: true });
  private readonly doors: Door[] = [];
  private readonly open = new Set<Connection>();
  private readonly slow = new Map<SocketKind, ControlCommands['slowSocket']>();
  private readonly refusedUntil = new Map<SocketKind, number>();

  constructor(control: Control) {
    control.on('slowSocket', (command) => {
      this.slow.set(command.kind, command);
    });
    control.on('cutSocket', ({ kind, userId, code = 1001, refuseMs = 0 }) => {
      this.refusedUntil.set(kind, Date.now() + refuseMs);
      const cut = this.connections(kind).filter((connection) => userId === undefined || connection.userId === userId);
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
    const url = new URL(request.url ?? '/', 'http://localhost');
    const door = this.doors.find(({ isMine }) => isMine(url.pathname));
    const userId = door?.admit(url, request);
    const isRefused = door && Date.now() < (this.refusedUntil.get(door.kind) ?? 0);
    if (!door || userId === undefined || isRefused) {
      socket.end('HTTP/1.1 401 Unauthorized\r\nConnection: close\r\n\r\n');
      return;
    }
    this.server.handleUpgrade(request, socket, head, (client) => {
      const connection = this.connect(client, door.kind, userId);
      door.greet(connection, url);
    });
  }

  private connect(client: WebSocket, kind: SocketKind, userId: number): Connection {
    const connection: Connection = {
      kind,
      userId,
      send: (frame, isPing = false) => {
        const { delayMs = 0, holdPings = false } = this.slow.get(kind) ?? {};
        if (isPing && holdPings) return;
        if (delayMs) setTimeout(() => client.send(frame), delayMs);
        else client.send(frame);
      },
      close: (code) => client.close(toWire(code)),
      onFrame: (listener) => void client.on('message', (data) => listener(new Uint8Array(data as Buffer))),
      onClose: (listener) => void client.on('close', listener),
    };
    this.open.add(connection);
    client.on('close', () => this.open.delete(connection));
    client.on('error', () => client.terminate());
    return connection;
  }
}

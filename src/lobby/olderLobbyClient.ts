// Currently unused. The app connects to the lobby with `LobbyWebsocketManager`; this older client lacks methods that
// the screens need.

import { encodeLobbyFrame, type LobbyBody, type LobbyBodyInit } from '@/protocol/lobbyFrames';
import { MessageType } from '@/protocol/lobbyValues';
import { MixpanelEvents as SharedMixpanelEvents } from '@/src/core/analytics/MixpanelEvents';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { emitNetworkEvent } from '@/src/gameTable/engine/connection/emitNetworkEvent';
import { NETWORK } from '@/src/network/enumerations';
import { handleLobbyFrame, readLobbyFrame } from '@/src/network/onLobbyFrame';
import { TimeSyncUtil } from '@/src/network/TimeSyncUtil';
import { MixpanelEvents as LobbyMixpanelEvents } from './events';

const PING_INTERVAL_MS = 1_000;
const MAX_PING_MISSES = 2;
const PROBE_TIMEOUT_MS = 10_000;
const RECONNECT_DELAY_MS = 2_000;
const STUCK_CLOSING_MS = 3_000;

export enum ConnectionStatus {
  OPEN = 'OPEN',
  CLOSING = 'CLOSING',
  CLOSED = 'CLOSED',
}

type Pong = LobbyBody<MessageType.PING_RESPONSE>;
type ProbeCallback = (isConnected: boolean, pingPongRtt?: number, uniqueId?: string) => void;
type Timer = ReturnType<typeof setTimeout>;
type Send = <Type extends MessageType>(type: Type, body: LobbyBodyInit<Type>) => boolean;

export const useLobbySocketController = () => ({
  initLobbyWs(baseUrl: string, sessionId: string) {
    const manager = new NetworkManager(`${baseUrl}?connect.sid=${sessionId}`);
    manager.startClient();
    return manager;
  },
});

export class NetworkManager {
  private service: SocketService | undefined;
  private pingTimer: Timer | undefined;
  /** The pings since the last response. */
  private pingCount = 0;
  /** A running `checkIfAlive`. */
  private probe: { callback: ProbeCallback; epoch: number | undefined; timeout: Timer } | undefined;
  private readonly transport = new Transport({
    onPong: (pong, uniqueId) => this.onLatency(pong, uniqueId),
    startPing: () => this.startPing(),
    stopPing: () => this.stopPing(),
  });

  constructor(private url: string) {}

  startClient() {
    this.service = new SocketService(this.url, this.transport);
    this.service.connect();
  }

  getConnectionStatus(): ConnectionStatus {
    if (this.service?.isSocketOpen()) return ConnectionStatus.OPEN;
    return this.service?.isSocketClosing() ? ConnectionStatus.CLOSING : ConnectionStatus.CLOSED;
  }

  startPing() {
    this.stopPing();
    this.pingTimer = setInterval(() => this.sendPing(), PING_INTERVAL_MS);
  }

  stopPing() {
    clearInterval(this.pingTimer);
    this.pingCount = 0;
  }

  sendPing() {
    const isOpen = this.getConnectionStatus() === ConnectionStatus.OPEN;
    if (isOpen && this.pingCount > MAX_PING_MISSES) {
      this.service?.closeConnectionAndStartNew();
      this.stopPing();
      return;
    }
    if (isOpen && this.pingCount > 0) {
      emitNetworkEvent(NETWORK.PING_MISS, 'sendPinglobbyNetwork');
      this.service?.sendMessage(MessageType.RECONN, {});
    }
    this.pingCount += 1;
    this.ping();
  }

  onLatency({ requestMessageEpochTime, serverEpochTime }: Pong, uniqueId: string) {
    if (this.pingCount > 1) emitNetworkEvent(NETWORK.STABLE, 'onLatencyLobbyNetwork');
    this.pingCount = 0;
    const roundTrip = Date.now() - requestMessageEpochTime;
    TimeSyncUtil.syncClientTime(roundTrip, requestMessageEpochTime, serverEpochTime);
    if (this.probe?.epoch === requestMessageEpochTime) this.answerProbe(true, Math.max(0, roundTrip), uniqueId);
  }

  /** Sends a ping, and reports whether the server answers it in time. Only the last caller gets an answer. */
  checkIfAlive(callback: ProbeCallback) {
    clearTimeout(this.probe?.timeout);
    const timeout = setTimeout(() => this.answerProbe(false), PROBE_TIMEOUT_MS);
    this.probe = { callback, epoch: this.ping(), timeout };
  }

  reconnectWS() {
    if (this.getConnectionStatus() !== ConnectionStatus.OPEN) this.service?.closeConnectionAndStartNew();
  }

  disposeWS() {
    this.stopPing();
    this.service?.closeConnection();
    this.service = undefined;
    this.url = '';
    clearTimeout(this.probe?.timeout);
    this.probe = undefined;
  }

  /** Returns when the ping was sent, or undefined if the socket isn't open. */
  private ping(): number | undefined {
    const currentEpochTime = Date.now();
    return this.service?.sendMessage(MessageType.PING_REQUEST, { currentEpochTime }) ? currentEpochTime : undefined;
  }

  private answerProbe(...answer: Parameters<ProbeCallback>) {
    const { probe } = this;
    clearTimeout(probe?.timeout);
    this.probe = undefined;
    probe?.callback(...answer);
  }
}

export class SocketService {
  private socket: WebSocket | undefined;
  /** Whether the app itself has closed the connection, which then must not be restored. */
  private isCustomClose = false;
  private reconnectTimer: Timer | undefined;

  constructor(
    private readonly url: string,
    private readonly transport: Transport,
  ) {}

  isSocketOpen = () => this.socket?.readyState === WebSocket.OPEN;
  isSocketClosing = () => this.socket?.readyState === WebSocket.CLOSING;
  isSocketClosed = () => !this.socket || this.socket.readyState === WebSocket.CLOSED;

  connect() {
    let socket: WebSocket;
    try {
      socket = new WebSocket(this.url);
    } catch {
      // Without a socket, `sendMessage` returns false.
      return;
    }
    this.socket = socket;
    socket.binaryType = 'arraybuffer';
    socket.onmessage = ({ data }) => this.transport.onMessage(new Uint8Array(data as ArrayBuffer));
    socket.onopen = () => this.transport.onSocketConnected(this.sendMessage);
    socket.onerror = (event) => this.transport.onSocketError(event);
    socket.onclose = () => {
      if (!this.isCustomClose) this.connectIn(RECONNECT_DELAY_MS, () => !this.isSocketOpen());
      this.transport.onSocketClose();
    };
  }

  /** Returns whether the message was sent. */
  sendMessage: Send = (type, body) => {
    if (!this.socket || !this.isSocketOpen()) return false;
    try {
      this.socket.send(encodeLobbyFrame(type, body));
      return true;
    } catch {
      return false;
    }
  };

  closeConnection() {
    this.isCustomClose = true;
    clearTimeout(this.reconnectTimer);
    this.socket?.close();
  }

  closeConnectionAndStartNew() {
    if (!this.socket) return;
    this.socket.close();
    this.transport.onSocketClose();
    // If the socket closes in time, the close event makes its own attempt.
    this.connectIn(STUCK_CLOSING_MS, this.isSocketClosing);
  }

  private connectIn(delayMs: number, isNeeded: () => boolean) {
    clearTimeout(this.reconnectTimer);
    this.reconnectTimer = setTimeout(() => {
      if (!isNeeded()) return;
      this.abandonSocket();
      this.connect();
    }, delayMs);
  }

  private abandonSocket() {
    const { socket } = this;
    if (!socket) return;
    socket.onopen = null;
    socket.onmessage = null;
    socket.onclose = null;
    socket.onerror = null;
    this.socket = undefined;
  }
}

interface TransportEvents {
  onPong: (pong: Pong, uniqueId: string) => void;
  startPing: () => void;
  stopPing: () => void;
}

export class Transport {
  constructor(private readonly events: TransportEvents) {}

  onMessage(bytes: Uint8Array) {
    const frame = readLobbyFrame(bytes);
    if (frame?.type === MessageType.PING_RESPONSE) this.events.onPong(frame.message, frame.uniqueMessageId);
    else if (frame) handleLobbyFrame(frame);
  }

  onSocketConnected(send: Send) {
    mixpanelEvent(SharedMixpanelEvents.LOBBY_SOCKET_CONNECTED);
    emitNetworkEvent(NETWORK.STABLE, 'onSocketConnectedLobbyTransport');
    this.events.startPing();
    send(MessageType.RECONN, {});
  }

  onSocketError(event: Event) {
    const { type: errorType, message: errorMessage } = event as Event & { message?: string };
    mixpanelEvent(LobbyMixpanelEvents.WS_ERROR_MSG, { errorType, errorMessage });
  }

  onSocketClose() {
    mixpanelEvent(SharedMixpanelEvents.LOBBY_SOCKET_DISCONNECTED);
    emitNetworkEvent(NETWORK.SOCKET_DISCONNECTION, 'onSocketCloseLobbyTransport');
    this.events.stopPing();
  }
}

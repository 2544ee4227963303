import { newId } from '@/device/ids';
import { currentRoute, refreshMoney } from '@/platform';
import { type ClientBodyInit, decodeServerFrame, encodeClientFrame, type ServerBody } from '@/protocol/tableFrames';
import { CLIENT_MSG_TYPE, SERVER_MSG_TYPE } from '@/protocol/tableMessages';
import { CLOSE_TYPE } from '@/protocol/tableValues';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { isTable } from '@/src/core/matchRoutes';
import { ShowToast } from '@/src/core/ShowToast';
import { uiEventBus } from '@/src/core/uiEventBus';
import { NETWORK, NETWORK_TOAST, SOCKET_TYPE } from '@/src/network/enumerations';
import { PingPongMetrics } from '@/src/network/PingPongMetrics';
import { PingTimes } from '@/src/network/PingTimes';
import { WebSocketManager } from '@/src/network/WebSocketManager';
import { MixpanelEvents } from '../../events';
import { leaveTableForHome } from '../../leaveTable';
import { battleLogger } from '../logs/battleLogger';
import { emitNetworkEvent } from './emitNetworkEvent';
import { processGameTableMessages } from './processGameTableMessages';
import type { TableConnection } from './TableConnection';

/** After a measured round trip, further ones are ignored for this long: responses that were held up arrive together. */
const SAMPLE_INTERVAL_MS = 300;

/** Closing with one of these codes opens a new socket immediately, without waiting for the old one's close event. */
const IMMEDIATE_RECONNECT_CODES: readonly number[] = [
  CLOSE_TYPE.APP_STATE_CHANGE,
  CLOSE_TYPE.CONSECUTIVE_PING_MISS,
  CLOSE_TYPE.INTERNET_UNREACHABLE,
];

/** Times are in milliseconds. */
interface GameTableSocketSettings {
  /** Slower round trips count as a weak connection. */
  pingThreshold: number;
  pingInterval: number;
  maxConsecutivePingMisses: number;
  /** How long a socket may take to open. */
  socketAutoReconnInterval: number;
}

/** Called if the server no longer has the match, for example after a restart. The entry fee may have been refunded. */
function leaveMissingMatch() {
  // The connection can outlive the table's screen for a while.
  if (!isTable(currentRoute())) return;
  leaveTableForHome();
  void refreshMoney();
  ShowToast('This match has ended. Check your balance.');
}

/**
 * The connection of one match to its server. `WebSocketManager` replaces a socket that breaks. This class replaces one
 * that no longer responds to pings, and notifies players when the connection is weak, lost or restored.
 */
export class GameTableWebSocketManager implements TableConnection {
  isDisposed = false;

  private isGameEnded = false;
  private connection: WebSocketManager;
  private wasEverLost = false;
  private consecutivePingMisses = 0;
  private pingTimer: ReturnType<typeof setInterval> | undefined;
  private lastLatencyTime = 0;
  private readonly metrics: PingPongMetrics;
  private pings: PingTimes | undefined;

  constructor(
    readonly wsUrl: string,
    private readonly settings: GameTableSocketSettings,
  ) {
    battleLogger.write('Constructing GameTableWebSocketManager');
    this.metrics = new PingPongMetrics((p99) => this.pingPongMetricsCallback(p99));
    this.connection = this.connect();
  }

  sendMessage<Type extends CLIENT_MSG_TYPE>(body: ClientBodyInit<Type>, type: Type): boolean {
    battleLogger.write('Sending Message', type);
    const isSent = this.connection.send(encodeClientFrame(type, body, newId()));
    if (isSent && type === CLIENT_MSG_TYPE.ForfeitGame) {
      this.onGameEnd();
      this.disposeWS();
    }
    return isSent;
  }

  /** Closes the socket. A new one is opened, except after the match or with the code NO_RECONN. */
  close(code: CLOSE_TYPE = CLOSE_TYPE.CUSTOM_CLOSE) {
    // A disposed manager stays referenced until the next match, and every return to the app calls `close`.
    if (this.isDisposed) return;
    if (IMMEDIATE_RECONNECT_CODES.includes(code)) {
      battleLogger.write(`close GameTableWebSocketManager ${code}`);
      this.onClose(code);
      if (!this.isGameEnded) this.renewConnection();
      return;
    }
    this.connection.close(code);
    if (code === CLOSE_TYPE.NO_RECONN) this.disposeWS();
  }

  /** Stops pings and reconnections. The socket stays open until the server or `disposeWS` closes it. */
  onGameEnd() {
    battleLogger.write('GAME ENDED');
    this.isGameEnded = true;
    this.clearPingPong();
    this.connection.disableReconnection();
  }

  disposeWS() {
    battleLogger.write('Disposing WS');
    this.isDisposed = true;
    this.clearPingPong();
    this.connection.cleanup();
  }

  private connect(): WebSocketManager {
    const maxOpeningMs = () => this.settings.socketAutoReconnInterval;
    // Until the table has measured its own, use the lobby's.
    const roundTripMs = () => this.metrics.getP99() ?? gameLobbyVariables.lobbyConnection?.getP99();
    const connection = new WebSocketManager(
      SOCKET_TYPE.GAME_TABLE,
      this.wsUrl,
      battleLogger,
      maxOpeningMs,
      roundTripMs,
    );
    connection.onOpen(() => this.onOpen());
    connection.onMessage((frame) => this.onMessage(frame));
    connection.onClose((code, reason) => this.onClose(code, reason));
    connection.onError((message) => this.onError(message));
    return connection;
  }

  private renewConnection() {
    // Also reconnects after the server has closed the old connection permanently.
    if (this.connection.isEnded) this.connection = this.connect();
    else this.connection.closeAndStartNew();
  }

  private onOpen() {
    battleLogger.write('Websocket ON OPEN callback');
    if (this.wasEverLost) this.toast(NETWORK_TOAST.INTERNET_IS_BACK, 'onOpen');
    emitNetworkEvent(NETWORK.STABLE, 'onConnectedGameTable');
    mixpanelEvent(MixpanelEvents.GAME_TABLE_SOCKET_CONNECTED, {});
    this.setupPingPong();
  }

  private onMessage(bytes: Uint8Array) {
    const frame = this.decode(bytes);
    if (!frame) return;
    const isMatchOver =
      frame.type === SERVER_MSG_TYPE.GameResult ||
      (frame.type === SERVER_MSG_TYPE.GameState && frame.message.endGameInfo !== '');
    if (isMatchOver) this.onGameEnd();
    if (frame.type === SERVER_MSG_TYPE.PingResponse) this.onLatency(frame.message);
    else processGameTableMessages(frame.type, frame.message);
  }

  private decode(bytes: Uint8Array) {
    try {
      return decodeServerFrame(bytes);
    } catch (failure) {
      this.onError(`A frame of ${bytes.length} bytes cannot be read: ${failure}`);
      return undefined;
    }
  }

  private onClose(code: number, reason = '') {
    battleLogger.write('!!!!!!!!!! ON CLOSE', code, reason);
    this.wasEverLost = true;
    if (code === CLOSE_TYPE.APP_STATE_CHANGE) this.toast(NETWORK_TOAST.APP_STATE_CHANGE, 'onClose');
    else if (!this.isGameEnded) this.toast(NETWORK_TOAST.NO_INTERNET, 'onClose');
    mixpanelEvent(MixpanelEvents.GAME_TABLE_SOCKET_DISCONNECTED, { closeCode: code });
    this.clearPingPong();
    void battleLogger.publishLogs();
    this.metrics.clearData();
    if (code === CLOSE_TYPE.NO_RECONN) leaveMissingMatch();
  }

  private onError(message: string) {
    battleLogger.write('!!!!!!!!!! ON ERROR', message);
    mixpanelEvent(MixpanelEvents.GAME_TABLE_SOCKET_ERROR, { message });
  }

  private setupPingPong() {
    this.clearPingPong();
    battleLogger.write('STARTING PING PONG');
    this.consecutivePingMisses = 0;
    const pings = new PingTimes();
    this.pings = pings;
    this.pingTimer = setInterval(() => {
      if (this.consecutivePingMisses >= this.settings.maxConsecutivePingMisses) {
        battleLogger.write('Consecutive ping misses. Reconnecting...');
        this.close(CLOSE_TYPE.CONSECUTIVE_PING_MISS);
        return;
      }
      const currentEpochTime = Date.now();
      pings.sent(currentEpochTime);
      // In pings, `timeElapsed` is a constant.
      this.sendMessage({ currentEpochTime, timeElapsed: 1 }, CLIENT_MSG_TYPE.PingRequest);
      this.consecutivePingMisses += 1;
    }, this.settings.pingInterval);
  }

  private clearPingPong() {
    battleLogger.write('CLEARING PING PONG');
    clearInterval(this.pingTimer);
    this.pings?.stop();
    this.pings = undefined;
  }

  private onLatency({ requestMessageEpochTime }: ServerBody<SERVER_MSG_TYPE.PingResponse>) {
    const now = Date.now();
    // Without a measurement, fall back on the time that the response repeats from the ping.
    const roundTrip = this.pings?.roundTrip(requestMessageEpochTime) ?? now - requestMessageEpochTime;
    this.consecutivePingMisses = 0;
    // `abs`, because the phone's clock may have been set back in the meantime.
    if (Math.abs(now - this.lastLatencyTime) <= SAMPLE_INTERVAL_MS) return;
    this.lastLatencyTime = now;
    this.metrics.addRTT(roundTrip);
  }

  /** Shows or hides "weak internet". Called after each measurement. */
  private pingPongMetricsCallback(typicalRoundTrip: number) {
    const { pingThreshold } = this.settings;
    const from = 'pingPongMetricsCallback';
    const showWeak = { networkToastType: NETWORK_TOAST.WEAK_INTERNET, from, p99: typicalRoundTrip, pingThreshold };
    // Hides only this toast, not one about a lost connection.
    const hideWeak = { networkToastType: NETWORK_TOAST.NONE, targetNetworkToast: NETWORK_TOAST.WEAK_INTERNET, from };
    uiEventBus.emit(EM_UI_EVENTS.GAME_TABLE.NETWORK_TOAST, typicalRoundTrip > pingThreshold ? showWeak : hideWeak);
  }

  private toast(networkToastType: NETWORK_TOAST, from: string) {
    uiEventBus.emit(EM_UI_EVENTS.GAME_TABLE.NETWORK_TOAST, { networkToastType, from });
  }
}

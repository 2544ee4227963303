import { encodeServerFrame, type ServerBodyInit } from '@/protocol/tableFrames';
import { SERVER_MSG_TYPE } from '@/protocol/tableMessages';
import { PLAYER_STATE } from '@/protocol/tableValues';
import type { Clock } from '../clock';
import { absoluteUrl } from '../http/originOf';
import type { Connection } from '../sockets/socketHub';
import { type Game, type Move, pawnsOf, pawnsOnBoard, playerOf } from './game';
import {
  captureUpdate,
  endGameInfo,
  gameResult,
  gameVars,
  moveUpdate,
  type Outcome,
  pawnVars,
  playerVars,
  scoreUpdates,
  snapshot,
  type TableState,
  timeElapsed,
  turnInfo,
  type Vars,
  type WalletSummary,
} from './tableView';

/** Sends everything that happens at a table to its players. The app relies on the order of the messages. */
export class Broadcaster {
  private readonly connections = new Set<Connection>();
  // The game's variables and each pawn's, as sent last. Later updates contain only what differs.
  private sentVars: Vars = {};
  private sentPawns = new Map<string, string>();

  constructor(
    private readonly clock: Clock,
    private readonly prizes: number[],
    private readonly walletOf: (playerId: number) => WalletSummary | undefined,
  ) {}

  add(connection: Connection) {
    this.connections.add(connection);
    connection.onClose(() => this.connections.delete(connection));
  }

  /** A player may have several connections: an old one that is not closed yet, or a second window. */
  connectionsOf(playerId?: number): Connection[] {
    return [...this.connections].filter(({ userId }) => playerId === undefined || userId === playerId);
  }

  send<Type extends SERVER_MSG_TYPE>(type: Type, body: ServerBodyInit<Type>, to = this.connectionsOf()) {
    const frame = encodeServerFrame(type, body);
    for (const connection of to) connection.send(frame);
  }

  sendSnapshot(table: TableState, to = this.connectionsOf()) {
    // The players now have the snapshot's values, so the next updates must not be compared with what was sent before.
    this.sentVars = {};
    this.sentPawns.clear();
    for (const connection of to) {
      const { userId: playerId, origin } = connection;
      const wallet = table.outcome && this.walletOf(playerId);
      const people = table.people.map((person) => ({ ...person, picture: absoluteUrl(person.picture, origin) }));
      const state = snapshot({ ...table, people }, { playerId, now: this.clock.now(), wallet });
      this.send(SERVER_MSG_TYPE.GameState, state, [connection]);
    }
  }

  answerPing(connection: Connection, requestMessageEpochTime: number) {
    const times = { requestMessageEpochTime, serverEpochTime: this.clock.now() };
    const isPing = true;
    connection.send(encodeServerFrame(SERVER_MSG_TYPE.PingResponse, times), isPing);
  }

  sendStart(startsAt: number, to?: Connection[]) {
    const startDelay = Math.max(0, startsAt - this.clock.now());
    this.send(SERVER_MSG_TYPE.SyncStartGame, { startTime: startsAt, startDelay }, to);
  }

  /** All game variables are sent first, so that the app doesn't apply flags of the last turn to the new one. */
  sendTurn(game: Game) {
    this.sentVars = {};
    this.sendPawns(game);
    this.sendGameVars(game);
    this.send(SERVER_MSG_TYPE.TurnInfo, turnInfo(game, this.clock.now()));
  }

  /** The player is sent first: the app reads the die's value there when the die is revealed. */
  sendRoll(game: Game) {
    this.sendPlayer(game, game.turn.playerId);
    this.sendPawns(game);
    this.sendGameVars(game);
  }

  /** Captures are sent first: the app holds them back until the capturing pawn has arrived. */
  sendMove(game: Game, move: Move) {
    const { captured } = move;
    if (captured.length) this.send(SERVER_MSG_TYPE.ForcedPositionUpdate, captureUpdate(move));
    this.send(SERVER_MSG_TYPE.ForcedPositionUpdate, moveUpdate(move));
    this.sendPawns(game);
    // The capture counts of all players involved have changed.
    if (captured.length) for (const { playerId } of [move, ...captured]) this.sendPlayer(game, playerId);
    for (const score of scoreUpdates(move)) this.send(SERVER_MSG_TYPE.scoreInfo, score);
    this.sendGameVars(game);
  }

  sendPlayer(game: Game, playerId: number) {
    this.send(SERVER_MSG_TYPE.PlayerServVarUpdate, { playerId, servVars: playerVars(playerOf(game, playerId)) });
  }

  /** Removes a player who has left or has no lives left, with their pawns. */
  sendPlayerGone(game: Game, playerId: number) {
    this.send(SERVER_MSG_TYPE.PlayerGameEnded, { playerId, state: PLAYER_STATE.FORFEIT });
    const gameObjectIds = pawnsOf(game, playerId).map(({ id }) => id);
    this.send(SERVER_MSG_TYPE.DestroyGameObject, { gameObjectIds, isImmediate: true });
    this.sendPawns(game);
  }

  sendEnd(outcome: Outcome) {
    this.send(SERVER_MSG_TYPE.EndGame, { endGameInfo: endGameInfo(outcome) });
    for (const connection of this.connections) {
      const { userId: playerId } = connection;
      this.send(SERVER_MSG_TYPE.GameResult, gameResult(outcome, playerId, this.walletOf(playerId)), [connection]);
    }
  }

  /** Sends the variables that have changed. New connections get all of them with their snapshot. */
  sendGameVars(game: Game) {
    const now = this.clock.now();
    const vars = gameVars(game, this.prizes, now);
    const servVars = Object.fromEntries(Object.entries(vars).filter(([name, value]) => this.sentVars[name] !== value));
    this.sentVars = vars;
    this.send(SERVER_MSG_TYPE.GameStateServVarUpdate, { servVars, timeElapsed: timeElapsed(game, now) });
  }

  private sendPawns(game: Game) {
    const gameObjects = pawnsOnBoard(game)
      .map((pawn) => ({ id: pawn.id, servVars: pawnVars(game, pawn) }))
      .filter(({ id, servVars }) => this.sentPawns.get(id) !== JSON.stringify(servVars));
    for (const { id, servVars } of gameObjects) this.sentPawns.set(id, JSON.stringify(servVars));
    if (gameObjects.length) this.send(SERVER_MSG_TYPE.GameObjectServVarUpdate, { gameObjects });
  }
}

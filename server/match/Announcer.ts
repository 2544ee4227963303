import { encodeServerFrame, type ServerBodyInit } from '@/protocol/tableFrames';
import { SERVER_MSG_TYPE } from '@/protocol/tableMessages';
import { PLAYER_STATE } from '@/protocol/tableValues';
import type { Clock } from '../clock';
import { addressAt } from '../http/originOf';
import type { Connection } from '../sockets/socketHub';
import { type Game, type Move, pawnsOf, pawnsOnBoard, playerOf } from './game';
import {
  captures,
  endReason,
  gameVars,
  type Outcome,
  type Purse,
  pawnVars,
  playerVars,
  result,
  scores,
  snapshot,
  timeElapsed,
  turnInfo,
  type Vars,
  walk,
} from './tableView';

type Table = Omit<Parameters<typeof snapshot>[0], 'playerId' | 'now' | 'purse'>;

/** Tells everybody at the table what happens. The order of the messages is what the app counts on. */
export class Announcer {
  private readonly connections = new Set<Connection>();
  private toldVars: Vars = {};
  private toldPawns = new Map<string, string>();

  constructor(
    private readonly clock: Clock,
    private readonly prizes: number[],
    private readonly purseOf: (playerId: number) => Purse | undefined,
  ) {}

  add(connection: Connection) {
    this.connections.add(connection);
    connection.onClose(() => this.connections.delete(connection));
  }

  /** A player may have several: an old one that is not closed yet, or a second window. */
  connectionsOf(playerId?: number): Connection[] {
    return [...this.connections].filter(({ userId }) => playerId === undefined || userId === playerId);
  }

  tell<Type extends SERVER_MSG_TYPE>(type: Type, body: ServerBodyInit<Type>, to = this.connectionsOf()) {
    const frame = encodeServerFrame(type, body);
    for (const connection of to) connection.send(frame);
  }

  snapshot(table: Table, to = this.connectionsOf()) {
    // What comes next is told in full again.
    this.toldVars = {};
    this.toldPawns.clear();
    for (const connection of to) {
      const { userId: playerId, origin } = connection;
      const purse = table.outcome && this.purseOf(playerId);
      const people = table.people.map((person) => ({ ...person, picture: addressAt(person.picture, origin) }));
      const state = snapshot({ ...table, people, playerId, now: this.clock.now(), purse });
      this.tell(SERVER_MSG_TYPE.GameState, state, [connection]);
    }
  }

  answerPing(connection: Connection, requestMessageEpochTime: number) {
    const times = { requestMessageEpochTime, serverEpochTime: this.clock.now() };
    connection.send(encodeServerFrame(SERVER_MSG_TYPE.PingResponse, times), true);
  }

  start(startsAt: number, to?: Connection[]) {
    const startDelay = Math.max(0, startsAt - this.clock.now());
    this.tell(SERVER_MSG_TYPE.SyncStartGame, { startTime: startsAt, startDelay }, to);
  }

  /** The flags of the last turn go first: a turn announced over them leaves its die dead. */
  turn(game: Game) {
    this.toldVars = {};
    this.pawns(game);
    this.vars(game);
    this.tell(SERVER_MSG_TYPE.TurnInfo, turnInfo(game, this.clock.now()));
  }

  /** The die's value goes first: the app reads it when the die is revealed. */
  roll(game: Game) {
    this.player(game, game.turn.playerId);
    this.pawns(game);
    this.vars(game);
  }

  /** Captures go first: the app holds them back until the mover has arrived. */
  move(game: Game, move: Move) {
    const { captured } = move;
    if (captured.length) this.tell(SERVER_MSG_TYPE.ForcedPositionUpdate, captures(move));
    this.tell(SERVER_MSG_TYPE.ForcedPositionUpdate, walk(move));
    this.pawns(game);
    // All of them count their captures.
    if (captured.length) for (const { playerId } of [move, ...captured]) this.player(game, playerId);
    for (const score of scores(move)) this.tell(SERVER_MSG_TYPE.scoreInfo, score);
    this.vars(game);
  }

  player(game: Game, playerId: number) {
    this.tell(SERVER_MSG_TYPE.PlayerServVarUpdate, { playerId, servVars: playerVars(playerOf(game, playerId)) });
  }

  gone(game: Game, playerId: number) {
    this.tell(SERVER_MSG_TYPE.PlayerGameEnded, { playerId, state: PLAYER_STATE.FORFEIT });
    const gameObjectIds = pawnsOf(game, playerId).map(({ id }) => id);
    this.tell(SERVER_MSG_TYPE.DestroyGameObject, { gameObjectIds, isImmediate: true });
    this.pawns(game);
  }

  end(outcome: Outcome) {
    this.tell(SERVER_MSG_TYPE.EndGame, { endGameInfo: endReason(outcome) });
    for (const connection of this.connections) {
      const { userId: playerId } = connection;
      this.tell(SERVER_MSG_TYPE.GameResult, result(outcome, playerId, this.purseOf(playerId)), [connection]);
    }
  }

  /** Only what has changed: a new connection begins with a snapshot. */
  vars(game: Game) {
    const now = this.clock.now();
    const vars = gameVars(game, this.prizes, now);
    const servVars = Object.fromEntries(Object.entries(vars).filter(([name, value]) => this.toldVars[name] !== value));
    this.toldVars = vars;
    this.tell(SERVER_MSG_TYPE.GameStateServVarUpdate, { servVars, timeElapsed: timeElapsed(game, now) });
  }

  private pawns(game: Game) {
    const gameObjects = pawnsOnBoard(game)
      .map((pawn) => ({ id: pawn.id, servVars: pawnVars(game, pawn) }))
      .filter(({ id, servVars }) => this.toldPawns.get(id) !== JSON.stringify(servVars));
    for (const { id, servVars } of gameObjects) this.toldPawns.set(id, JSON.stringify(servVars));
    if (gameObjects.length) this.tell(SERVER_MSG_TYPE.GameObjectServVarUpdate, { gameObjects });
  }
}

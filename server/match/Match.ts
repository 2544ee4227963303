import type { TOURNAMENT_GAME_END_REASON } from '@/protocol/lobbyValues';
import { decodeClientFrame } from '@/protocol/tableFrames';
import { CLIENT_MSG_TYPE, SERVER_MSG_TYPE, UNIQUE_ACTION_ID } from '@/protocol/tableMessages';
import type { Clock } from '../clock';
import type { MatchEvent, MatchLogEntry } from '../control/contract';
import type { Connection } from '../sockets/socketHub';
import { Broadcaster } from './Broadcaster';
import type { Colour } from './board';
import { choosePawn } from './bot';
import {
  clockLeft,
  countPawnsInCentre,
  createGame,
  type Game,
  hasExtraTimeAhead,
  isClockStopped,
  isDecided,
  isThirdSix,
  leave,
  movablePawns,
  move,
  nextTurn,
  type Player,
  playerOf,
  roll,
  startGame,
  timeOut,
  turnDeadline,
} from './game';
import type { MatchSettings } from './matchSettings';
import { rankBattle, rankTournamentMatch } from './ranking';
import type { Outcome, Person, TournamentRound, WalletSummary } from './tableView';

export interface Seat extends Person {
  colour: Colour;
  /** Whether the seat belongs to no user. Anyone with its URL can take it; until then, a bot plays. */
  isOpen: boolean;
}

export interface TournamentSeat {
  /** How many players of this table reach the next round. */
  qualifying: number;
  round: TournamentRound;
}

interface MatchOptions {
  id: string;
  /** In turn order. */
  seats: Seat[];
  /** In paise, the winner's first. */
  prizes: number[];
  settings: MatchSettings;
  clock: Clock;
  rollDie(playerId: number): number;
  random(): number;
  /** Called once, at the end: pays the winners, or refunds the fees. */
  settle(outcome: Outcome): void;
  /** Called when a player has left or has no lives left. The others may play on. */
  onOut?(playerId: number): void;
  walletOf(playerId: number): WalletSummary | undefined;
  /** Players whose connection is simulated as broken: they never become ready. */
  unreachable?: number[];
  tournament?: TournamentSeat;
}

/** "waiting" for players to arrive; "starting": the countdown to the first turn. */
type Stage =
  { name: 'waiting' | 'running' } | { name: 'starting'; startsAt: number } | { name: 'over'; outcome: Outcome };

const MAX_CHAT_LENGTH = 2_000;

/** Slightly longer than the app's animation, so that the tip about a third six doesn't reveal the result early. */
const DIE_ANIMATION_MS = 600;
const THIRD_SIX_TIP = { message: 'Third six in a row: the turn passes on', duration: 3_000 };

/**
 * One match, from the moment its table is opened. It waits until all players are ready, while bots take the open seats.
 * After a countdown, players and bots take turns: `game.ts` contains the rules, this class the timers, and the
 * `Broadcaster` sends what has changed. At the end, `settle` pays the prizes.
 */
export class Match {
  readonly id: string;
  readonly log: MatchLogEntry[] = [];
  stage: Stage = { name: 'waiting' };
  game: Game;

  private readonly broadcaster: Broadcaster;
  private readonly bots = new Set<number>();
  private readonly readyPlayers = new Set<number>();
  private readonly timers = new Map<string, () => void>();
  /** What made the difference between the first two players of a tournament match. */
  private decidedBy?: TOURNAMENT_GAME_END_REASON;

  constructor(readonly options: MatchOptions) {
    const { id, seats, settings, clock, prizes, walletOf } = options;
    this.id = id;
    this.broadcaster = new Broadcaster(clock, prizes, walletOf);
    this.game = createGame(
      seats.map(({ playerId, colour }) => ({ id: playerId, colour })),
      settings,
    );
    this.setTimer('seats', settings.fillSeatsMs, () => this.seatBots());
    this.setTimer('arrival', settings.arrivalMs, () => this.handleMissingPlayers());
  }

  connect(connection: Connection) {
    this.bots.delete(connection.userId);
    this.broadcaster.add(connection);
    connection.onFrame((bytes) => this.receive(connection, bytes));
    this.sendSnapshot([connection]);
    if (this.stage.name === 'starting') this.broadcaster.sendStart(this.stage.startsAt, [connection]);
  }

  connectionsOf = (playerId?: number) => this.broadcaster.connectionsOf(playerId);

  isBot = (playerId: number) => this.bots.has(playerId);

  isPlaying = (playerId: number) => this.stage.name !== 'over' && playerOf(this.game, playerId).state === 'playing';

  /** Forfeits for the player. Returns false if the player is no longer playing. */
  leave(playerId: number): boolean {
    if (!this.isPlaying(playerId)) return false;
    const wasOnTurn = this.stage.name === 'running' && this.game.turn.playerId === playerId;
    this.logEvent(playerId, { what: 'left' });
    this.game = leave(this.game, playerId, this.now());
    this.reportGone(playerId);
    if (this.isAbandoned()) this.handleMissingPlayers();
    else if (isDecided(this.game) || wasOnTurn) this.continueMatch();
    // Perhaps the others were only waiting for this player.
    else this.startWhenReady();
    return true;
  }

  /** Ends a tournament match with its current scores, because its round is over. */
  stop() {
    if (this.stage.name === 'waiting') this.handleMissingPlayers();
    if (this.stage.name !== 'over') this.finish('Time is up');
  }

  /** Replaces the state of the game, for tests. */
  replaceGame(game: Game) {
    this.game = game;
    this.sendSnapshot();
    if (this.stage.name === 'running') this.scheduleTurnEnd();
  }

  private now = () => this.options.clock.now();

  private receive(connection: Connection, bytes: Uint8Array) {
    const { userId: playerId } = connection;
    let frame: ReturnType<typeof decodeClientFrame>;
    try {
      frame = decodeClientFrame(bytes);
    } catch {
      this.logEvent(playerId, { what: 'refused', reason: 'not a frame' });
      return;
    }
    switch (frame.type) {
      case CLIENT_MSG_TYPE.PingRequest:
        this.broadcaster.answerPing(connection, frame.message.currentEpochTime);
        break;
      case CLIENT_MSG_TYPE.ClientReady:
        if (!this.options.unreachable?.includes(playerId)) this.readyPlayers.add(playerId);
        this.startWhenReady();
        break;
      case CLIENT_MSG_TYPE.InvokeAction: {
        const { uniqueActionId, actionSpecificData, turnId } = frame.message;
        if (uniqueActionId === UNIQUE_ACTION_ID.DICE_ROLLED) this.rollFor(playerId, turnId);
        else if (uniqueActionId === UNIQUE_ACTION_ID.PAWN_SELECTED) this.moveFor(playerId, turnId, actionSpecificData);
        break;
      }
      case CLIENT_MSG_TYPE.ChatSend: {
        const { type, msg } = frame.message;
        const others = this.connectionsOf().filter(({ userId }) => userId !== playerId);
        const chat = { type, msg, fromPlayerId: playerId };
        if (msg.length <= MAX_CHAT_LENGTH) this.broadcaster.send(SERVER_MSG_TYPE.ChatReceive, chat, others);
        break;
      }
      case CLIENT_MSG_TYPE.ForfeitGame:
        this.leave(playerId);
    }
  }

  /** Repeated requests are normal: players tap the die again until the response arrives. */
  private refusalReason(playerId: number, turnId: number, phase: 'roll' | 'pick'): string | undefined {
    const { turn } = this.game;
    if (this.stage.name !== 'running') return 'the match is not running';
    if (turn.playerId !== playerId) return 'not on turn';
    if (turn.id !== turnId) return 'another turn';
    return turn.phase === phase ? undefined : 'already done';
  }

  private rollFor(playerId: number, turnId: number) {
    const reason = this.refusalReason(playerId, turnId, 'roll');
    if (reason) return this.logEvent(playerId, { what: 'refused', reason: `roll: ${reason}` });
    const die = this.options.rollDie(playerId);
    this.logEvent(playerId, { what: 'roll', die });
    this.game = roll(this.game, die, this.now());
    this.broadcaster.sendRoll(this.game);
    if (this.game.turn.phase === 'pick') return this.scheduleBot();
    this.continueAfter(this.options.settings.noMoveMs);
    const sendTip = () => this.broadcaster.send(SERVER_MSG_TYPE.GameTip, THIRD_SIX_TIP);
    if (isThirdSix(this.game)) this.setTimer('third six', DIE_ANIMATION_MS, sendTip);
  }

  private moveFor(playerId: number, turnId: number, pawnId: string) {
    const reason =
      this.refusalReason(playerId, turnId, 'pick') ??
      (movablePawns(this.game).includes(pawnId) ? undefined : 'this pawn cannot move');
    if (reason) return this.logEvent(playerId, { what: 'refused', reason: `pick: ${reason}` });
    const { game, move: finishedMove } = move(this.game, pawnId, this.now());
    const { from, to, steps, captured } = finishedMove;
    this.game = game;
    this.logEvent(playerId, { what: 'pick', pawnId, from, to, captured: captured.map((pawn) => pawn.pawnId) });
    this.broadcaster.sendMove(game, finishedMove);
    // The next turn waits until the pawns have arrived on the players' screens.
    const { cellMs, captureMs } = this.options.settings;
    this.continueAfter(steps * cellMs + captured.length * captureMs);
  }

  private seatBots() {
    const { seats, unreachable = [] } = this.options;
    for (const { playerId, isOpen } of seats) {
      if (isOpen && !unreachable.includes(playerId) && !this.connectionsOf(playerId).length) this.bots.add(playerId);
    }
    this.startWhenReady();
  }

  private missingPlayers(): number[] {
    const isMissing = ({ id, state }: Player) =>
      state === 'playing' && !this.readyPlayers.has(id) && !this.bots.has(id);
    return this.game.players.filter(isMissing).map(({ id }) => id);
  }

  /** Whether only one player is left in a battle that is still waiting for others. Nobody wins that. */
  private isAbandoned(): boolean {
    return this.stage.name === 'waiting' && !this.options.tournament && isDecided(this.game);
  }

  /** Cancels a battle because of its missing players. A tournament cannot wait, so there they lose. */
  private handleMissingPlayers() {
    if (!this.options.tournament) return this.finish('A player did not arrive', { isCancelled: true });
    for (const playerId of this.missingPlayers()) this.leave(playerId);
  }

  private startWhenReady() {
    if (this.stage.name !== 'waiting' || this.missingPlayers().length > 0) return;
    const { startDelayMs } = this.options.settings;
    const startsAt = this.now() + startDelayMs;
    this.stage = { name: 'starting', startsAt };
    this.broadcaster.sendStart(startsAt);
    this.stopTimers();
    this.setTimer('start', startDelayMs, () => {
      this.stage = { name: 'running' };
      this.sendSnapshot();
      this.game = startGame(this.game, this.now());
      this.startTurn();
    });
  }

  private startTurn() {
    this.broadcaster.sendTurn(this.game);
    this.scheduleTurnEnd();
  }

  private scheduleTurnEnd() {
    this.stopTimers();
    const lateTapMs = hasExtraTimeAhead(this.game) ? 0 : this.options.settings.lateTapMs;
    this.setTimer('turn', turnDeadline(this.game) + lateTapMs - this.now(), () => this.handleTimeout());
    const clockMs = clockLeft(this.game, this.now());
    // When the match clock runs out, the app needs the list of players with a final turn.
    if (clockMs > 0 && !isClockStopped(this.game))
      this.setTimer('clock', clockMs, () => this.broadcaster.sendGameVars(this.game));
    this.scheduleBot();
  }

  private scheduleBot() {
    const { id: turnId, playerId, phase } = this.game.turn;
    if (!this.bots.has(playerId)) return;
    const [shortest, longest] = this.options.settings.botDelayMs;
    this.setTimer('bot', shortest + this.options.random() * (longest - shortest), () => {
      // A person may have taken the seat meanwhile.
      if (!this.bots.has(playerId)) return;
      if (phase === 'roll') this.rollFor(playerId, turnId);
      else this.moveFor(playerId, turnId, choosePawn(this.game, this.options.random));
    });
  }

  private handleTimeout() {
    const { playerId } = this.game.turn;
    this.game = timeOut(this.game, this.now());
    // The turn's regular time is over, and the player's extra time has begun. It stops the match clock.
    if (isClockStopped(this.game)) {
      this.logEvent(playerId, { what: 'extra time' });
      this.broadcaster.sendGameVars(this.game);
      this.scheduleTurnEnd();
      return;
    }
    this.logEvent(playerId, { what: 'missed' });
    this.broadcaster.sendPlayer(this.game, playerId);
    if (playerOf(this.game, playerId).state === 'out') this.reportGone(playerId);
    this.continueMatch();
  }

  private reportGone(playerId: number) {
    this.broadcaster.sendPlayerGone(this.game, playerId);
    this.options.onOut?.(playerId);
  }

  /** Waits until the app has shown what happened, and then begins the next turn. */
  private continueAfter(ms: number) {
    this.stopTimers();
    this.setTimer('next', ms, () => this.continueMatch());
  }

  private continueMatch() {
    const nextGame = nextTurn(this.game, this.now());
    if (!nextGame) return this.finish(this.endReasonText());
    this.game = nextGame;
    this.startTurn();
  }

  private endReasonText(): string {
    const playing = this.game.players.filter(({ state }) => state === 'playing');
    if (playing.some(({ id }) => countPawnsInCentre(this.game, id) === 4)) return 'All pawns are home';
    if (playing.length > 1) return 'Time is up';
    return this.game.players.some(({ state }) => state === 'out') ? 'Max miss moves reached' : 'All others have left';
  }

  private finish(reason: string, { isCancelled = false } = {}) {
    this.stopTimers();
    const { prizes, tournament } = this.options;
    const missing = this.missingPlayers();
    const outcome: Outcome = tournament
      ? { reason, isCancelled, missing, ...this.rankForTournament(tournament) }
      : { reason, isCancelled, missing, placings: rankBattle(this.game, isCancelled ? [] : prizes) };
    this.stage = { name: 'over', outcome };
    this.options.settle(outcome);
    this.broadcaster.sendEnd(outcome);
  }

  private rankForTournament({ qualifying, round }: TournamentSeat) {
    const { placings, decidedBy } = rankTournamentMatch(this.game, this.options.prizes, this.options.random);
    this.decidedBy = decidedBy;
    // The result page takes `decidedBy` and the start of the next round from the last snapshot.
    this.sendSnapshot();
    const qualified = placings.slice(0, qualifying).map(({ playerId }) => playerId);
    return { placings, qualified, isFinal: round.next === undefined };
  }

  private sendSnapshot(to?: Connection[]) {
    const { seats: people, prizes, tournament } = this.options;
    const readyPlayers = [...this.readyPlayers, ...this.bots];
    const outcome = this.stage.name === 'over' ? this.stage.outcome : undefined;
    const hasStarted = this.stage.name === 'running' || this.stage.name === 'over';
    const { game, decidedBy } = this;
    const round = tournament?.round;
    this.broadcaster.sendSnapshot({ game, people, readyPlayers, prizes, hasStarted, outcome, round, decidedBy }, to);
  }

  private logEvent(playerId: number, event: MatchEvent) {
    const by = this.bots.has(playerId) ? 'bot' : 'person';
    this.log.push({ at: this.now(), turnId: this.game.turn.id, playerId, by, ...event });
  }

  /** Replaces the timer of the same name, if there is one. */
  private setTimer(name: string, ms: number, action: () => void) {
    this.timers.get(name)?.();
    this.timers.set(name, this.options.clock.at(this.now() + ms, action));
  }

  private stopTimers() {
    for (const stop of this.timers.values()) stop();
    this.timers.clear();
  }
}

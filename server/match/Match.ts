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
  createGame,
  type Game,
  isDecided,
  isPaused,
  isThirdSix,
  leave,
  movablePawns,
  move,
  nextTurn,
  type Player,
  pawnsHome,
  playerOf,
  roll,
  startGame,
  timeOut,
  turnDeadline,
} from './game';
import type { MatchSettings } from './matchSettings';
import { rank, rankWithoutTies } from './ranking';
import type { Outcome, Person, TournamentRound, WalletSummary } from './tableView';

export interface Seat extends Person {
  colour: Colour;
  /** Anyone with the seat's URL can take it. Until then, a bot plays. */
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
  /** Pays the winners, or refunds the fees. Called once. */
  settle(outcome: Outcome): void;
  /** Called when a player has left or has no lives left. The others may play on. */
  onOut?(playerId: number): void;
  walletOf(playerId: number): WalletSummary | undefined;
  /** Players whose connection is simulated as broken: they never become ready. */
  unreachable?: number[];
  tournament?: TournamentSeat;
}

type Stage =
  { name: 'waiting' | 'running' } | { name: 'starting'; startsAt: number } | { name: 'over'; outcome: Outcome };

const MAX_CHAT_LENGTH = 2_000;

/** Slightly longer than the die animation, so that the tip doesn't reveal the result early. */
const DIE_MS = 600;
const THIRD_SIX = { message: 'Third six in a row: the turn passes on', duration: 3_000 };

/** One match: its players and bots, and the timers that drive the game by the rules. */
export class Match {
  readonly id: string;
  readonly log: MatchLogEntry[] = [];
  stage: Stage = { name: 'waiting' };
  game: Game;

  private readonly broadcaster: Broadcaster;
  private readonly bots = new Set<number>();
  private readonly ready = new Set<number>();
  private readonly visitors = new Set<number>();
  private readonly alarms = new Map<string, () => void>();
  private decidedBy?: TOURNAMENT_GAME_END_REASON;

  constructor(readonly options: MatchOptions) {
    const { id, seats, settings, clock, prizes, walletOf } = options;
    this.id = id;
    this.broadcaster = new Broadcaster(clock, prizes, walletOf);
    this.game = createGame(
      seats.map(({ playerId, colour }) => ({ id: playerId, colour })),
      settings,
    );
    this.alarm('seats', settings.fillSeatsMs, () => this.seatBots());
    this.alarm('arrival', settings.arrivalMs, () => this.continueWithoutMissing());
  }

  connect(connection: Connection) {
    this.bots.delete(connection.userId);
    this.visitors.add(connection.userId);
    this.broadcaster.add(connection);
    connection.onFrame((bytes) => this.receive(connection, bytes));
    this.sendSnapshot([connection]);
    if (this.stage.name === 'starting') this.broadcaster.start(this.stage.startsAt, [connection]);
  }

  connectionsOf = (playerId?: number) => this.broadcaster.connectionsOf(playerId);

  /** Whether the player has ever connected, even if only to see the result. */
  hasSeen = (playerId: number) => this.visitors.has(playerId);

  isBot = (playerId: number) => this.bots.has(playerId);

  isPlaying = (playerId: number) => this.stage.name !== 'over' && playerOf(this.game, playerId).state === 'playing';

  /** Forfeits for the player. Returns false if the player is no longer playing. */
  leave(playerId: number): boolean {
    if (!this.isPlaying(playerId)) return false;
    const wasOnTurn = this.stage.name === 'running' && this.game.turn.playerId === playerId;
    this.logEvent(playerId, { what: 'left' });
    this.game = leave(this.game, playerId, this.now());
    this.reportOut(playerId);
    if (this.isAbandoned()) this.continueWithoutMissing();
    else if (isDecided(this.game) || wasOnTurn) this.continueMatch();
    else this.startWhenReady();
    return true;
  }

  /** Ends the match with its current scores, because the tournament has to go on. */
  stop() {
    if (this.stage.name === 'waiting') this.continueWithoutMissing();
    if (this.stage.name !== 'over') this.finish('Time is up');
  }

  /** Replaces the state of the game, for tests. */
  arrange(game: Game) {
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
        if (!this.options.unreachable?.includes(playerId)) this.ready.add(playerId);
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

  /** Returns why a roll or pick is refused. Repeated requests are common, because a response may have been lost. */
  private refusal(playerId: number, turnId: number, phase: 'roll' | 'pick'): string | undefined {
    const { turn } = this.game;
    if (this.stage.name !== 'running') return 'the match is not running';
    if (turn.playerId !== playerId) return 'not on turn';
    if (turn.id !== turnId) return 'another turn';
    return turn.phase === phase ? undefined : 'already done';
  }

  private rollFor(playerId: number, turnId: number) {
    const reason = this.refusal(playerId, turnId, 'roll');
    if (reason) return this.logEvent(playerId, { what: 'refused', reason: `roll: ${reason}` });
    const die = this.options.rollDie(playerId);
    this.logEvent(playerId, { what: 'roll', die });
    this.game = roll(this.game, die, this.now());
    this.broadcaster.roll(this.game);
    if (this.game.turn.phase === 'pick') return this.scheduleBot();
    this.pause(this.options.settings.noMoveMs);
    const explain = () => this.broadcaster.send(SERVER_MSG_TYPE.GameTip, THIRD_SIX);
    if (isThirdSix(this.game)) this.alarm('third six', DIE_MS, explain);
  }

  private moveFor(playerId: number, turnId: number, pawnId: string) {
    const reason =
      this.refusal(playerId, turnId, 'pick') ??
      (movablePawns(this.game).includes(pawnId) ? undefined : 'this pawn cannot move');
    if (reason) return this.logEvent(playerId, { what: 'refused', reason: `pick: ${reason}` });
    const { game, move: made } = move(this.game, pawnId, this.now());
    const { from, to, steps, captured } = made;
    this.game = game;
    this.logEvent(playerId, { what: 'pick', pawnId, from, to, captured: captured.map((pawn) => pawn.pawnId) });
    this.broadcaster.move(game, made);
    // The next turn waits until the pawns have arrived on the players' screens.
    const { cellMs, captureMs } = this.options.settings;
    this.pause(steps * cellMs + captured.length * captureMs);
  }

  private seatBots() {
    const { seats, unreachable = [] } = this.options;
    for (const { playerId, isOpen } of seats) {
      if (isOpen && !unreachable.includes(playerId) && !this.connectionsOf(playerId).length) this.bots.add(playerId);
    }
    this.startWhenReady();
  }

  private missing(): number[] {
    const isMissing = ({ id, state }: Player) => state === 'playing' && !this.ready.has(id) && !this.bots.has(id);
    return this.game.players.filter(isMissing).map(({ id }) => id);
  }

  /** Whether all others left before a missing player arrived: nobody wins a battle by staying away. */
  private isAbandoned(): boolean {
    const isWaiting = this.stage.name === 'waiting' && !this.options.tournament;
    return isWaiting && isDecided(this.game) && this.missing().length > 0;
  }

  /** Cancels a battle. A tournament cannot wait, so its missing players lose. */
  private continueWithoutMissing() {
    if (!this.options.tournament) return this.finish('A player did not arrive', true);
    for (const playerId of this.missing()) this.leave(playerId);
  }

  private startWhenReady() {
    if (this.stage.name !== 'waiting' || this.missing().length > 0) return;
    const { startDelayMs } = this.options.settings;
    const startsAt = this.now() + startDelayMs;
    this.stage = { name: 'starting', startsAt };
    this.broadcaster.start(startsAt);
    this.stopAlarms();
    this.alarm('start', startDelayMs, () => {
      this.stage = { name: 'running' };
      this.sendSnapshot();
      this.game = startGame(this.game, this.now());
      this.startTurn();
    });
  }

  private startTurn() {
    this.broadcaster.turn(this.game);
    this.scheduleTurnEnd();
  }

  private scheduleTurnEnd() {
    this.stopAlarms();
    this.alarm('turn', turnDeadline(this.game) - this.now(), () => this.handleTimeout());
    const { leftMs, runningSince } = this.game.clock;
    const clockMs = runningSince === undefined ? 0 : runningSince + leftMs - this.now();
    if (clockMs > 0) this.alarm('clock', clockMs, () => this.broadcaster.vars(this.game));
    this.scheduleBot();
  }

  private scheduleBot() {
    const { id: turnId, playerId, phase } = this.game.turn;
    if (!this.bots.has(playerId)) return;
    const [shortest, longest] = this.options.settings.botDelayMs;
    this.alarm('bot', shortest + this.options.random() * (longest - shortest), () => {
      // A player may have taken the seat meanwhile.
      if (!this.bots.has(playerId)) return;
      if (phase === 'roll') this.rollFor(playerId, turnId);
      else this.moveFor(playerId, turnId, choosePawn(this.game, this.options.random));
    });
  }

  private handleTimeout() {
    const { playerId } = this.game.turn;
    this.game = timeOut(this.game, this.now());
    if (isPaused(this.game)) {
      this.logEvent(playerId, { what: 'extra time' });
      this.broadcaster.vars(this.game);
      this.scheduleTurnEnd();
      return;
    }
    this.logEvent(playerId, { what: 'missed' });
    this.broadcaster.player(this.game, playerId);
    if (playerOf(this.game, playerId).state === 'out') this.reportOut(playerId);
    this.continueMatch();
  }

  private reportOut(playerId: number) {
    this.broadcaster.gone(this.game, playerId);
    this.options.onOut?.(playerId);
  }

  private pause(ms: number) {
    this.stopAlarms();
    this.alarm('next', ms, () => this.continueMatch());
  }

  private continueMatch() {
    const next = nextTurn(this.game, this.now());
    if (!next) return this.finish(this.endReason());
    this.game = next;
    this.startTurn();
  }

  private endReason(): string {
    const playing = this.game.players.filter(({ state }) => state === 'playing');
    if (playing.some(({ id }) => pawnsHome(this.game, id) === 4)) return 'All pawns are home';
    if (playing.length > 1) return 'Time is up';
    return this.game.players.some(({ state }) => state === 'out') ? 'Max miss moves reached' : 'All others have left';
  }

  private finish(reason: string, isCancelled = false) {
    this.stopAlarms();
    const { prizes, tournament } = this.options;
    const missing = this.missing();
    const outcome: Outcome = tournament
      ? { reason, isCancelled, missing, ...this.placeForTournament(tournament) }
      : { reason, isCancelled, missing, placings: rank(this.game, isCancelled ? [] : prizes) };
    this.stage = { name: 'over', outcome };
    this.options.settle(outcome);
    this.broadcaster.end(outcome);
  }

  private placeForTournament({ qualifying, round }: TournamentSeat) {
    const { placings, decidedBy } = rankWithoutTies(this.game, this.options.prizes, this.options.random);
    this.decidedBy = decidedBy;
    // The result page counts down to the next round from the last snapshot.
    this.sendSnapshot();
    const qualified = placings.slice(0, qualifying).map(({ playerId }) => playerId);
    return { placings, qualified, isFinal: round.next === undefined };
  }

  private sendSnapshot(to?: Connection[]) {
    const { seats: people, prizes, tournament } = this.options;
    const readyPlayers = [...this.ready, ...this.bots];
    const outcome = this.stage.name === 'over' ? this.stage.outcome : undefined;
    const isRunning = this.stage.name !== 'waiting' && this.stage.name !== 'starting';
    const { game, decidedBy } = this;
    const round = tournament?.round;
    this.broadcaster.snapshot({ game, people, readyPlayers, prizes, isRunning, outcome, round, decidedBy }, to);
  }

  private logEvent(playerId: number, event: MatchEvent) {
    const by = this.bots.has(playerId) ? 'bot' : 'person';
    this.log.push({ at: this.now(), turnId: this.game.turn.id, playerId, by, ...event });
  }

  private alarm(name: string, ms: number, action: () => void) {
    this.alarms.get(name)?.();
    this.alarms.set(name, this.options.clock.at(this.now() + ms, action));
  }

  private stopAlarms() {
    for (const stop of this.alarms.values()) stop();
    this.alarms.clear();
  }
}

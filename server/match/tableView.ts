import type { TOURNAMENT_GAME_END_REASON } from '@/protocol/lobbyValues';
import type { ServerBodyInit } from '@/protocol/tableFrames';
import type { SERVER_MSG_TYPE } from '@/protocol/tableMessages';
import { BATTLE_RESULT_TYPE, PLAYER_STATE } from '@/protocol/tableValues';
import { rupees } from '../ledger/ledger';
import { positionOf } from './board';
import {
  clockLeft,
  type Game,
  isClockStopped,
  isThirdSix,
  MAX_MISSED_MOVES,
  type Move,
  movablePawns,
  type Pawn,
  type Player,
  pawnsOnBoard,
  playerOf,
  playersWithFinalTurn,
  scoreOf,
} from './game';
import type { Placing } from './ranking';

// Builds the messages that show a match to its players. `Broadcaster.ts` sends them.

/** The server's variables ("servVars" in the messages), by name. All values are strings. */
export type Vars = Record<string, string>;
type Body<Type extends SERVER_MSG_TYPE> = ServerBodyInit<Type>;

export interface Person {
  playerId: number;
  name: string;
  picture: string;
}

export interface Outcome {
  /** A text for logs, such as "Time is up". */
  reason: string;
  isCancelled: boolean;
  placings: Placing[];
  /** For a cancelled match: the players who were missing. */
  missing: number[];
  /** For a tournament match: the players who reach the next round, or the winner of the last one. */
  qualified?: number[];
  isFinal?: boolean;
}

export interface TournamentRound {
  /** The tournament's id and name. */
  id: number;
  name: string;
  /** In rupees. */
  prizePool: number;
  roundName: string;
  totalRounds: number;
  currentRoundNo: number;
  /** Missing in the last round. */
  next?: { name: string; startsAt: number };
}

/** The part of a result that is sent only to the player concerned. Amounts in paise. */
export interface WalletSummary {
  balance: number;
  canPlayAgain: boolean;
  /** The discount credits for moving the prize into the game balance; 0 if that is not offered. */
  reinvestCredits: number;
  /** Including this one. */
  battlesWon: number;
}

export interface TableState {
  game: Game;
  people: Person[];
  readyPlayers: number[];
  /** In paise, the winner's first. */
  prizes: number[];
  /** Also true once the match is over. */
  hasStarted: boolean;
  outcome?: Outcome;
  round?: TournamentRound;
  /** For a finished tournament match: what made the difference between the first two. */
  decidedBy?: TOURNAMENT_GAME_END_REASON;
}

const asText = (value: unknown) => String(value);

export function gameVars(game: Game, prizes: number[], now: number): Vars {
  const { turn, lengths, clock } = game;
  const clockEndsAt = clock.runningSince === undefined ? now + clockLeft(game, now) : clock.runningSince + clock.leftMs;
  const vars: Vars = {
    isDiceRevealed: asText(['pick', 'stuck', 'moved'].includes(turn.phase)),
    isTurnProcessed: asText(turn.phase === 'moved'),
    // After a third six the app must not say that no pawn can move: a tip gives the real reason.
    isPawnMovementPossible: asText(turn.phase !== 'stuck' || isThirdSix(game)),
    isGamePaused: asText(isClockStopped(game)),
    playerSeating: game.players.map(({ id }) => id).join(','),
    playersListFinalTurn: playersWithFinalTurn(game, now).join(','),
    gameDuration: asText(lengths.matchMs),
    totalExtraTime: asText(lengths.extraTimeMs),
    // With a negative start time, the app's extra-time ring does not move.
    extraTimeStartTime: asText(turn.extraTimeSince ?? -1),
    maxMissMoves: asText(MAX_MISSED_MOVES),
  };
  if (turn.id > 0) vars.gameTimerEndTs = asText(clockEndsAt);
  if (prizes.length) {
    const prizeDetails = prizes.map((prize, index) => ({
      winPosition: asText(index + 1),
      prizeAwarded: rupees(prize),
    }));
    vars.prizeDist = JSON.stringify({ prizeDetails });
  }
  return vars;
}

export const playerVars = (player: Player): Vars => ({
  color: `${player.colour}Piece`,
  dieRoll: asText(player.die),
  missMoves: asText(player.missedMoves),
  kills: asText(player.captures),
  gotKilled: asText(player.lostPawns),
  turnCount: asText(player.turns),
});

export function pawnVars(game: Game, pawn: Pawn): Vars {
  const position = positionOf(pawn.colour, pawn.steps);
  const pawnsInCell = pawnsOnBoard(game).filter(({ colour, steps }) => positionOf(colour, steps) === position);
  const ownCount = pawnsInCell.filter(({ owner }) => owner === pawn.owner).length;
  return {
    canSelect: asText(movablePawns(game).includes(pawn.id)),
    // How many pawns of the same player, and of others, share the cell.
    shareSelf: asText(ownCount),
    shareOpp: asText(pawnsInCell.length - ownCount),
    score: asText(pawn.steps),
  };
}

export function turnInfo(game: Game, now: number): Body<SERVER_MSG_TYPE.TurnInfo> {
  const { turn, lengths } = game;
  return {
    playerId: turn.playerId,
    turnId: turn.id,
    turnTime: Math.max(0, turn.endsAt - now),
    totalTurnTime: lengths.turnMs,
    extraTime: playerOf(game, turn.playerId).extraTimeMs,
    serverTS: now,
  };
}

export const timeElapsed = (game: Game, now: number) => game.lengths.matchMs - clockLeft(game, now);

const GAME_STATE_STARTED = 20;
const BATTLE_TYPE_TOURNAMENT = 1;

/** Values of `gameEndSubType`: whose connection caused the cancellation, as seen by the player. */
const OPPONENTS_CONNECTION = 1;
const OWN_CONNECTION = 2;

/** New players learn of the offer to move their prize from a dialog. Later, it would only cover the result. */
const MAX_WINS_WITH_DIALOG = 3;

/** Returns the whole state of a table for one player (`playerId`). The app replaces its own copy with it. */
export function snapshot(
  { game, people, readyPlayers, prizes, hasStarted, outcome, round, decidedBy }: TableState,
  { playerId, now, wallet }: { playerId: number; now: number; wallet?: WalletSummary },
): Body<SERVER_MSG_TYPE.GameState> {
  const stateOf = ({ id, state }: Player) => {
    if (state !== 'playing') return PLAYER_STATE.FORFEIT;
    return readyPlayers.includes(id) ? PLAYER_STATE.PLAYER_READY : PLAYER_STATE.IDLE;
  };
  return {
    gameState: hasStarted ? GAME_STATE_STARTED : 0,
    playerInfo: {
      playerId,
      players: people.map((person) => {
        const player = playerOf(game, person.playerId);
        return {
          ...person,
          score: scoreOf(game, player.id),
          playerState: stateOf(player),
          servVars: playerVars(player),
        };
      }),
    },
    gameObject: pawnsOnBoard(game).map((pawn) => ({
      id: pawn.id,
      owner: pawn.owner,
      servVars: { ...pawnVars(game, pawn), pathIndex: asText(positionOf(pawn.colour, pawn.steps)) },
    })),
    ...(game.turn.id > 0 && { turnInfo: turnInfo(game, now) }),
    servVars: {
      ...gameVars(game, prizes, now),
      ...(decidedBy !== undefined && { absoluteWinType: asText(decidedBy) }),
    },
    ...(round && { battleType: BATTLE_TYPE_TOURNAMENT, tournamentInfo: tournamentInfo(round, now) }),
    totalDuration: game.lengths.matchMs,
    timeElapsed: timeElapsed(game, now),
    timeLeftToEnd: clockLeft(game, now),
    ...(outcome && { endGameInfo: endGameInfo(outcome), gameResult: gameResult(outcome, playerId, wallet) }),
  };
}

const tournamentInfo = ({ next, ...round }: TournamentRound, now: number) => ({
  ...round,
  ...(next && { nextRoundName: next.name, nextRoundDelay: Math.max(0, next.startsAt - now) }),
});

/** The app treats any text that is not empty as the end of the match. */
export const endGameInfo = ({ reason }: Outcome) => JSON.stringify({ reason });

export function gameResult(
  outcome: Outcome,
  playerId: number,
  wallet?: WalletSummary,
): Body<SERVER_MSG_TYPE.GameResult> {
  const { placings, isCancelled, qualified, isFinal = false } = outcome;
  return {
    endGameInfo: placings.map((placing) => ({
      playerId: placing.playerId,
      resultType: resultType(placing, outcome, playerId),
      winAmount: rupees(placing.prize),
      score: placing.score,
      position: placing.position,
      ...(isCancelled && connectionFault(placing, outcome)),
      // Players don't get to see each other's balances.
      ...(wallet &&
        placing.playerId === playerId && {
          userBalance: rupees(wallet.balance),
          sufficientBalance: wallet.canPlayAgain,
          showReinvest: wallet.reinvestCredits > 0,
          vodAmount: rupees(wallet.reinvestCredits),
        }),
    })),
    // The app makes the offer on the result page and, if this is set, also in a dialog.
    showReInvestModal: Boolean(wallet?.reinvestCredits && wallet.battlesWon <= MAX_WINS_WITH_DIALOG),
    showReInvestConfirmationModal: Boolean(wallet?.reinvestCredits),
    ...(qualified && {
      endTournamentInfo: {
        playerInfo: placings.map((placing) => ({
          playerId: placing.playerId,
          isQualifies: !isFinal && qualified.includes(placing.playerId),
          isFinalWinner: isFinal && qualified.includes(placing.playerId),
        })),
      },
    }),
  };
}

/**
 * Returns whose connection caused the cancellation. If it was an opponent's, the app starts a new search, which a
 * player who has left does not want. If all others have left, nobody's connection is to blame.
 */
function connectionFault({ playerId, state }: Placing, { placings, missing }: Outcome) {
  const isLeftAlone = placings.filter((placing) => placing.state !== 'left').length < 2;
  if (state === 'left' || isLeftAlone) return {};
  return { gameEndSubType: missing.includes(playerId) ? OWN_CONNECTION : OPPONENTS_CONNECTION };
}

function resultType(
  { playerId, position, prize, isShared, state }: Placing,
  { isCancelled, qualified }: Outcome,
  receiverId: number,
) {
  if (isCancelled) return BATTLE_RESULT_TYPE.CANCELLED;
  if (qualified?.includes(playerId)) return BATTLE_RESULT_TYPE.WIN;
  if (state === 'out') return BATTLE_RESULT_TYPE.AUTO_FORFEIT;
  // In a tournament, only the others get FORFEIT: the app has a label for it, but no message to the one who has left.
  if (state === 'left' && !(qualified && playerId === receiverId)) return BATTLE_RESULT_TYPE.FORFEIT;
  if (qualified) return BATTLE_RESULT_TYPE.LOST;
  if (position > 1 && prize === 0) return BATTLE_RESULT_TYPE.LOST;
  return isShared ? BATTLE_RESULT_TYPE.TIE : BATTLE_RESULT_TYPE.WIN;
}

type MovedPawns = Body<SERVER_MSG_TYPE.ForcedPositionUpdate>;

export const moveUpdate = ({ pawnId, playerId, to }: Move): MovedPawns => ({
  gameObjects: [{ id: pawnId, owner: playerId, props: { pathIndex: asText(to) } }],
});

/** Sends captured pawns back to their start cells. The app waits with that until the capturing pawn has arrived. */
export const captureUpdate = ({ captured }: Move): MovedPawns => ({
  gameObjects: captured.map(({ pawnId, playerId, to }) => ({
    id: pawnId,
    owner: playerId,
    message: 'isKilled',
    props: { pathIndex: asText(to) },
  })),
});

/** Returns the changes of the scores: first the points of the player who moved, then what each captured pawn costs. */
export function scoreUpdates({ playerId, steps, extraPoints, captured }: Move): Body<SERVER_MSG_TYPE.scoreInfo>[] {
  const scoreChange = (changedPlayerId: number, dieRoll: number, extra: number) => ({
    playerId: changedPlayerId,
    score: dieRoll + extra,
    scoreMessage: JSON.stringify({ dieRoll, extra }),
  });
  return [
    scoreChange(playerId, steps, extraPoints),
    ...captured.map((pawn) => scoreChange(pawn.playerId, 0, -pawn.points)),
  ];
}

/*
 * Registers handlers on `control` that work directly on the live objects in `tables`. Forced dice
 * and test settings are stored there, while the other commands open a table or look up an open
 * match by its battle id. Impossible requests throw, so the caller gets an error instead of a
 * half-applied change. Money comes in and goes out in rupees but is kept in paise in between.
 */
import { encodeServerFrame } from '@/protocol/tableFrames';
import type { SERVER_MSG_TYPE } from '@/protocol/tableMessages';
import type { MatchReport } from '../control/contract';
import type { Feature } from '../Feature';
import { inPaise, rupees } from '../ledger/ledger';
import { arrangeGame } from './arrangeGame';
import { positionOf } from './board';
import { clockLeft, pawnsOnBoard, scoreOf } from './game';
import type { Match } from './Match';
import { ALL_USERS } from './Tables';

/** The `/control` commands with which tests set up, change and read matches. */
export const matchControl: Feature = ({ control, tables, clock }) => {
  // Throws for an unknown id, so the handlers below can use the result without a check.
  const matchOf = (battleId: string): Match => {
    const match = tables.find(battleId);
    if (!match) throw new Error(`No match ${battleId}`);
    return match;
  };

  control.on('nextDice', (dice) => {
    if (!dice.values.every((value) => [1, 2, 3, 4, 5, 6].includes(value))) throw new Error('A die shows 1 to 6');
    // The list of values is copied, so using up the stored dice cannot change the caller's
    // command.
    tables.forcedDice.push({ ...dice, values: [...dice.values] });
  });
  control.on('matchSettings', ({ settings, userId = ALL_USERS }) => {
    // Merges key by key: a second command replaces the settings it names and keeps the earlier
    // ones. Without a user id, they are stored under `ALL_USERS`.
    tables.testSettings.set(userId, { ...tables.testSettings.get(userId), ...settings });
  });
  control.on('openTable', ({ players, userIds = [], entryFeeRupees = 0, prizesRupees = [], settings }) => {
    const prizes = prizesRupees.map(inPaise);
    const table = tables.open({ players, userIds, entry: { fee: inPaise(entryFeeRupees) }, prizes, settings });
    // `open` reports unpaid fees in its result and does not throw, so this turns them into an
    // error.
    if ('unpaid' in table) throw new Error(`The entry fee is too much for ${table.unpaid.join(', ')}`);
    return table;
  });
  control.on('setMatch', ({ battleId, ...arrangement }) => {
    const match = matchOf(battleId);
    if (match.stage.name === 'over') throw new Error(`Match ${battleId} is over`);
    // The arrangement is applied to the current game, and the result takes its place in the match.
    match.replaceGame(arrangeGame(match.game, arrangement, clock.now()));
  });
  control.on('pushFrame', (push) => {
    const frame =
      'bytes' in push
        ? Buffer.from(push.bytes, 'hex')
        : encodeServerFrame(push.type as SERVER_MSG_TYPE, push.message as Record<string, never>);
    // Sends to every connection of the player; with none, nothing happens.
    for (const connection of matchOf(push.battleId).connectionsOf(push.playerId)) connection.send(frame);
  });
  control.on('readMatch', ({ battleId }) => reportOn(matchOf(battleId), clock.now()));
};

function reportOn(match: Match, now: number): MatchReport {
  // `endReason` and `placings` exist only once the stage is "over". Before that, the spread of
  // `false` adds no keys.
  const { id, game, stage, log } = match;
  const { turn } = game;
  return {
    battleId: id,
    stage: stage.name,
    turn: { id: turn.id, playerId: turn.playerId, phase: turn.phase },
    clockLeftMs: clockLeft(game, now),
    players: game.players.map((player) => ({
      playerId: player.id,
      colour: player.colour,
      score: scoreOf(game, player.id),
      state: player.state,
      missedMoves: player.missedMoves,
      isBot: match.isBot(player.id),
      connections: match.connectionsOf(player.id).length,
    })),
    pawns: Object.fromEntries(pawnsOnBoard(game).map((pawn) => [pawn.id, positionOf(pawn.colour, pawn.steps)])),
    log,
    ...(stage.name === 'over' && {
      endReason: stage.outcome.reason,
      placings: stage.outcome.placings.map(({ playerId, position, score, prize }) => ({
        playerId,
        position,
        score,
        prizeRupees: rupees(prize),
      })),
    }),
  };
}

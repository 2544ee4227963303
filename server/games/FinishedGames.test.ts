import { encodeClientFrame } from '@/protocol/tableFrames';
import { CLIENT_MSG_TYPE } from '@/protocol/tableMessages';
import { TEMPLATES } from '@/server/matchmaking/templateList';
import { tableOptions } from '../matchmaking/tableOptions';
import { PLANS } from '../tournament/plans';
import { createWorld } from '../world';
import type { SettledGame } from './FinishedGames';

/** `duel10` costs ₹10 and pays ₹18. `free` costs nothing and pays 2 discount credits. */
const { duel10, free } = TEMPLATES;
const UNTIL_FIRST_TURN_MS = 5_000;
/** By then, a match that still lacks a player is cancelled. */
const UNTIL_CANCELLED_MS = 60_000;

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

/**
 * Creates a player with ₹100 and 20 discount credits. `play` opens a table with an opponent, and `reported` has what
 * listeners received.
 */
function newPlayer() {
  const world = createWorld();
  const reported: SettledGame[] = [];
  world.finishedGames.onGameSettled((game) => void reported.push(game));
  const { userId } = world.accounts.create('9800000001');
  const start = { userId, reason: 'start', reference: 'start' };
  world.ledger.post({ ...start, balanceType: 'deposit', paise: 100_00 });
  world.ledger.post({ ...start, balanceType: 'discountCredit', paise: 20_00 });
  const play = (template: typeof duel10 | typeof free) => {
    const { tables, settings } = world;
    const opponent = tables.createGuest([]);
    const table = tables.open(tableOptions(template, [userId], [opponent], settings));
    if ('unpaid' in table) throw new Error('The player cannot pay the entry fee');
    return tables.find(table.battleId);
  };
  const sitDown = (match: ReturnType<typeof play>) => {
    const ready = encodeClientFrame(CLIENT_MSG_TYPE.ClientReady, {}, 'ready');
    const connection = { kind: 'table', userId, origin: '', send() {}, close() {}, onClose() {} } as const;
    match?.connect({ ...connection, onFrame: (listener) => listener(ready) });
  };
  return { world, userId, reported, play, sitDown, games: () => world.finishedGames.of(userId) };
}

test('a finished battle is recorded with its fee and prize, a cancelled one is not', () => {
  const { userId, reported, play, sitDown, games } = newPlayer();
  // The player never connects to the third table, so that match is cancelled.
  const [won, lost, cancelled] = [play(duel10), play(free), play(duel10)];
  const opponent = won?.options.seats.find(({ playerId }) => playerId !== userId);
  expect(games()).toEqual([]);
  for (const match of [won, lost]) sitDown(match);
  jest.advanceTimersByTime(UNTIL_FIRST_TURN_MS);
  won?.leave(opponent?.playerId ?? 0);
  lost?.leave(userId);
  jest.advanceTimersByTime(UNTIL_CANCELLED_MS);
  expect(cancelled?.stage.name).toBe('over');
  const [newer, older] = games();
  expect(games()).toHaveLength(2);
  expect(older).toMatchObject({
    tableId: won?.id,
    hasWon: true,
    fee: { deposit: 7_00, discountCredit: 3_00 },
    prize: { winnings: 18_00 },
  });
  expect(newer).toMatchObject({ tableId: lost?.id, hasWon: false, fee: { deposit: 0 } });
  // Both started in the same millisecond, but lists need distinct start times to page by.
  expect(newer?.startedAt).toBeGreaterThan(older?.startedAt ?? 0);
  expect(reported).toEqual([
    { userId, kind: 'battle', reference: won?.id, cashPaid: 10_00 },
    { userId, kind: 'battle', reference: lost?.id, cashPaid: 0 },
  ]);
});

test('a prize in credits is recorded as credits', () => {
  const { userId, play, sitDown, games } = newPlayer();
  const match = play(free);
  sitDown(match);
  jest.advanceTimersByTime(UNTIL_FIRST_TURN_MS);
  match?.leave(match.options.seats.find(({ playerId }) => playerId !== userId)?.playerId ?? 0);
  expect(games()).toMatchObject([{ tableId: match?.id, prize: { discountCredit: 2_00, winnings: 0 } }]);
});

test('a tournament counts as one game with one fee, even for a player who had left and joined again', () => {
  const { world, userId, reported, games } = newPlayer();
  const plan = PLANS.trio;
  const tournament = world.tournaments.announce(plan);
  tournament.join(userId);
  tournament.leave(userId);
  tournament.join(userId);
  jest.advanceTimersByTime(plan.registrationMs + plan.pauseMs + tournament.totalRounds * plan.roundMs);
  expect(games()).toMatchObject([{ kind: 'tournament', tableId: String(tournament.id), hasWon: false }]);
  expect(reported).toEqual([
    { userId, kind: 'tournament', reference: `tournament ${tournament.id}`, cashPaid: plan.fee * 100 },
  ]);
});

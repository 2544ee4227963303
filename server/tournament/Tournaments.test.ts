import { TournamentState, UserTournamentState } from '@/protocol/lobbyValues';
import { decodeServerFrame, type ServerFrame } from '@/protocol/tableFrames';
import { SERVER_MSG_TYPE } from '@/protocol/tableMessages';
import { TEMPLATES } from '@/server/matchmaking/templateList';
import type { Connection } from '../sockets/socketHub';
import { createWorld } from '../world';
import { PLANS, type Plan } from './plans';
import { roundsFor } from './Tournament';

const SECOND = 1_000;
const { JOINED, NOT_JOINED, IN_WAITLIST, ELIMINATED, USER_SETTLED } = UserTournamentState;

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

/** A tournament of its own, and players with ₹100 each. */
function tournamentFor(players: number, plan: Plan) {
  const world = createWorld();
  const { tournaments, tables, ledger } = world;
  const tournament = tournaments.announce(plan);
  const heard: [number, string][] = [];
  tournaments.onRound((userId, { what }, { id }) => void (id === tournament.id && heard.push([userId, what])));
  const users = Array.from({ length: players }, (_, index) => {
    const { userId } = world.accounts.create(`98000000${10 + index}`);
    ledger.post({ userId, purse: 'deposit', paise: 100_00, reason: 'start', reference: 'start' });
    return userId;
  }) as [number, number, number];
  return {
    world,
    tournament,
    heard,
    users,
    money: () =>
      users.map((userId) => Object.values(ledger.balances(userId)).reduce((sum, purse) => sum + purse) / 100),
    states: () => users.map((userId) => tournament.standingOf(userId).userState),
    matchOf: (userId: number) => tables.seatOf(userId, 'tournament')?.match,
    pass: (ms: number) => jest.advanceTimersByTime(ms),
  };
}

const { sprint, waitlist } = PLANS;
const trio: Plan = { ...PLANS.trio, beat: undefined };

test('whoever joins all the long cups can play in each of them', () => {
  const cups = createWorld()
    .tournaments.for(1)
    .filter(({ plan }) => !plan.isRepeated)
    .sort((one, other) => one.startsAt - other.startsAt);
  cups.reduce((before, cup) => {
    expect(cup.startsAt).toBeGreaterThanOrEqual(before.startsAt + before.totalRounds * before.plan.roundMs);
    return cup;
  });
});

test('nobody gets a seat whose buy-in the ledger does not take', () => {
  const { world, tournament, users, money, states } = tournamentFor(1, trio);
  jest.spyOn(world.ledger, 'post').mockReturnValueOnce(false);
  expect(tournament.join(users[0])).toBe('The buy-in could not be taken.');
  expect([money(), states()]).toEqual([[100], [NOT_JOINED]]);
});

test('a bye, then the final: the winner is paid once, and the next cup is announced', () => {
  const { world, tournament, heard, users, money, states, matchOf, pass } = tournamentFor(1, trio);
  const [me] = users;
  expect(tournament.join(me)).toBeUndefined();
  expect(tournament.join(me)).toBeUndefined();
  expect([money(), states()]).toEqual([[95], [JOINED]]);
  pass(trio.registrationMs);
  expect(tournament.takeNewsFor(me)).toEqual({ what: 'soon', startsAt: tournament.startsAt });
  pass(trio.pauseMs);
  // Nobody was there when the round began: the bye is told at the return, and only then.
  const startsAt = tournament.startsAt + trio.roundMs;
  expect(tournament.takeNewsFor(me)).toEqual({ what: 'bye', startsAt });
  expect(tournament.takeNewsFor(me)).toEqual({ what: 'soon', startsAt });
  pass(trio.roundMs);
  const match = matchOf(me);
  expect(tournament.takeNewsFor(me)).toMatchObject({ what: 'table' });
  for (const { playerId } of match?.options.seats ?? []) if (playerId !== me) match?.leave(playerId);
  expect(heard.map(([, what]) => what)).toEqual(['soon', 'table', 'ended']);
  pass(trio.roundMs);
  expect([money(), states(), tournament.state]).toEqual([[107], [USER_SETTLED], TournamentState.SETTLED]);
  expect(world.tournaments.for(me).filter(({ plan }) => plan.name === trio.name).length).toBeGreaterThan(1);
});

test('who wins a round hears when the next one begins, who does not come is out', () => {
  const { tournament, heard, users, states, matchOf, pass } = tournamentFor(2, {
    ...sprint,
    tableSize: 2,
    seats: 8,
    guests: 0,
  });
  const [me, other] = users;
  for (const userId of users) tournament.join(userId);
  pass(sprint.registrationMs + sprint.pauseMs);
  const match = matchOf(me);
  expect(match).toBe(matchOf(other));
  const frames: ServerFrame[] = [];
  const connection: Connection = {
    kind: 'table',
    userId: me,
    origin: 'http://here',
    send: (frame) => void frames.push(decodeServerFrame(new Uint8Array(frame))),
    close: () => {},
    onFrame: () => {},
    onClose: () => {},
  };
  match?.connect(connection);
  pass(5 * SECOND);
  frames.length = 0;
  match?.leave(other);
  // The result page counts the time to the next round from the last snapshot before the end.
  const [gone, snapshot] = [
    frames.findIndex(({ type }) => type === SERVER_MSG_TYPE.EndGame),
    frames.find(({ type }) => type === SERVER_MSG_TYPE.GameState),
  ];
  expect(frames.indexOf(snapshot as ServerFrame)).toBeLessThan(gone);
  expect(snapshot?.message).toMatchObject({
    endGameInfo: '',
    servVars: { absoluteWinType: '0' },
    tournamentInfo: { totalRounds: 3, currentRoundNo: 1, nextRoundDelay: sprint.roundMs - 5 * SECOND },
  });
  const result = frames.find(({ type }) => type === SERVER_MSG_TYPE.GameResult)?.message;
  expect(result).toMatchObject({
    endTournamentInfo: {
      playerInfo: [
        { playerId: me, isQualifies: true },
        { playerId: other, isQualifies: false },
      ],
    },
  });
  expect(states()).toEqual([JOINED, ELIMINATED]);
  expect(heard.slice(-2)).toEqual([
    [me, 'soon'],
    [other, 'ended'],
  ]);
  pass(sprint.roundMs);
  expect(matchOf(me)?.id).not.toBe(match?.id);
  // Who comes back to the old table finds the round that was played there.
  match?.connect(connection);
  const seenLater = frames.findLast(({ type }) => type === SERVER_MSG_TYPE.GameState)?.message;
  expect(seenLater).toMatchObject({ tournamentInfo: { currentRoundNo: 1, nextRoundDelay: 0 } });
  // Nobody comes to this one.
  pass(sprint.roundMs);
  expect(states()).toEqual([ELIMINATED, ELIMINATED]);
});

test('who gives up is out at once, although the others at the table play on', () => {
  const { tournament, heard, users, states, matchOf, pass } = tournamentFor(1, sprint);
  const [me] = users;
  tournament.join(me);
  pass(sprint.registrationMs + sprint.pauseMs);
  matchOf(me)?.leave(me);
  expect([states(), heard.at(-1)]).toEqual([[ELIMINATED], [me, 'ended']]);
  expect(tournament.takeNewsFor(me)).toBeUndefined();
});

test('a round ends a search for a battle, and its news wait while a cash match is played', () => {
  const { world, tournament, users, pass } = tournamentFor(2, { ...trio, seats: 4, guests: 0 });
  for (const userId of users) tournament.join(userId);
  const { searches, tournaments, line } = world;
  jest.spyOn(line, 'isAwake').mockReturnValue(true);
  pass(trio.registrationMs + trio.pauseMs - 5 * SECOND);
  searches.join(users[0], TEMPLATES.slowCancel);
  searches.join(users[1], TEMPLATES.duel10);
  pass(4 * SECOND);
  expect(users.map((userId) => searches.statusOf(userId).state)).toEqual(['searching', 'matched']);
  pass(SECOND);
  expect(searches.statusOf(users[0]).state).toBe('idle');
  expect(tournaments.takeNewsFor(users[0])?.news.what).toBe('table');
  expect(tournaments.takeNewsFor(users[1])).toBeUndefined();
});

test('money comes back to whoever leaves, waits in vain, or finds the tournament cancelled', () => {
  const plan = { ...waitlist, seats: 2, guests: 1, waitlistSeats: 1, waitingGuests: 0 };
  const { tournament, users, money, states, pass } = tournamentFor(3, plan);
  const [first, second, third] = users;
  for (const time of [1, 2]) {
    tournament.join(first);
    expect([time, money()[0]]).toEqual([time, 90]);
    tournament.leave(first);
    tournament.leave(first);
    expect([time, money()[0]]).toEqual([time, 100]);
  }
  for (const userId of [first, second]) tournament.join(userId);
  expect(tournament.join(third)).toBe('All seats are taken.');
  expect([money(), states()]).toEqual([
    [90, 90, 100],
    [JOINED, IN_WAITLIST, NOT_JOINED],
  ]);
  tournament.leave(first);
  expect(states()).toEqual([NOT_JOINED, JOINED, NOT_JOINED]);
  tournament.join(third);
  pass(plan.registrationMs + plan.pauseMs);
  expect(money()).toEqual([100, 90, 100]);
  expect(tournament.join(first)).toBe('The registration is not open.');

  const other = tournamentFor(2, plan);
  for (const userId of other.users) other.tournament.join(userId);
  expect(other.states()).toEqual([JOINED, IN_WAITLIST]);
  other.tournament.cancel();
  expect([other.money(), other.states()]).toEqual([
    [100, 100],
    [USER_SETTLED, USER_SETTLED],
  ]);
});

test.each([
  [64, 4, 3],
  [3, 2, 2],
  [4, 4, 1],
  [13, 4, 2],
  [9, 2, 4],
])('%d players at tables of %d play %d rounds', (players, size, rounds) =>
  expect(roundsFor(players, size)).toBe(rounds),
);

test('the quick cups never call a player to two tables at once, however often they are announced again', () => {
  const { tournaments } = createWorld();
  const begins = new Map<string, Set<number>>([
    ['Sprint Cup', new Set()],
    ['Trio Cup', new Set()],
  ]);
  for (let round = 0; round < 60; round++) {
    for (const { plan, startsAt } of tournaments.for(0)) begins.get(plan.name)?.add(startsAt % plan.roundMs);
    jest.advanceTimersByTime(30 * SECOND);
  }
  const [sprints = new Set(), trios = new Set()] = begins.values();
  expect([sprints.size, trios.size, new Set([...sprints, ...trios]).size]).toEqual([1, 1, 2]);
});

test('who hears that a cup is over is not called to one more round', () => {
  const { tournament, users, world, matchOf, pass } = tournamentFor(1, { ...trio, seats: 2, guests: 1 });
  const news: unknown[] = [];
  world.tournaments.onRound((userId, { what }) => what === 'ended' && news.push(tournament.takeNewsFor(userId)));
  tournament.join(users[0]);
  pass(trio.registrationMs + trio.pauseMs);
  matchOf(users[0])?.stop();
  expect(news).toEqual([undefined]);
});

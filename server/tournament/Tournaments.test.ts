import { MessageType, TournamentState, UserTournamentState } from '@/protocol/lobbyValues';
import { decodeServerFrame, type ServerFrame } from '@/protocol/tableFrames';
import { SERVER_MSG_TYPE } from '@/protocol/tableMessages';
import { TEMPLATES } from '@/server/matchmaking/templateList';
import type { Connection } from '../sockets/socketHub';
import { createWorld } from '../world';
import { PLANS, type Plan } from './plans';
import { rounds } from './rounds';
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

/** Somebody who has opened a table, and what is told there. */
function visitor(userId: number): Connection & { frames: ServerFrame[] } {
  const frames: ServerFrame[] = [];
  return {
    kind: 'table',
    userId,
    origin: 'http://here',
    frames,
    send: (frame) => void frames.push(decodeServerFrame(new Uint8Array(frame))),
    close: () => {},
    onFrame: () => {},
    onClose: () => {},
  };
}

const { sprint, trio, waitlist } = PLANS;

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
  const { world, tournament, heard, users, states, matchOf, pass } = tournamentFor(2, {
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
  const connection = visitor(me);
  const { frames } = connection;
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
  // Nobody comes to this one. Its result tells so at the return, once.
  const missed = tournament.takeNewsFor(me);
  pass(sprint.roundMs);
  expect(states()).toEqual([ELIMINATED, ELIMINATED]);
  expect(tournament.takeNewsFor(me)).toBeUndefined();
  const told = [1, 2].map(() => world.tournaments.takeMissedFor(me)?.news);
  expect([missed?.what, ...told]).toEqual(['table', missed, undefined]);
});

test('who wins since the other did not come either is called to the next table, not to the old result', () => {
  const { tournament, users, states, matchOf, pass } = tournamentFor(2, { ...trio, seats: 4, guests: 0 });
  for (const userId of users) tournament.join(userId);
  pass(trio.registrationMs + trio.pauseMs);
  expect(matchOf(users[0])).toBe(matchOf(users[1]));
  pass(trio.roundMs);
  const winner = users[states().indexOf(JOINED)] as number;
  const socketPath = expect.stringContaining(String(matchOf(winner)?.id));
  expect(tournament.takeNewsFor(winner)).toEqual({ what: 'table', socketPath });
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

test('a round ends a search for a battle, and its news wait until a cash match is over or left', () => {
  const { world, tournament, users, pass } = tournamentFor(2, { ...trio, seats: 4, guests: 0 });
  for (const userId of users) tournament.join(userId);
  const { searches, tournaments, line } = world;
  jest.spyOn(line, 'isAwake').mockReturnValue(true);
  // Such late searches are refused, but a match can last longer than it should.
  jest.spyOn(tournaments, 'dueRoundOf').mockReturnValue(undefined);
  pass(trio.registrationMs + trio.pauseMs - 5 * SECOND);
  searches.join(users[0], TEMPLATES.slowCancel);
  searches.join(users[1], TEMPLATES.duel10);
  pass(4 * SECOND);
  expect(users.map((userId) => searches.statusOf(userId).state)).toEqual(['searching', 'matched']);
  pass(SECOND);
  expect(searches.statusOf(users[0]).state).toBe('idle');
  expect(tournaments.takeNewsFor(users[0])?.news.what).toBe('table');
  expect(tournaments.takeNewsFor(users[1])).toBeUndefined();
  rounds(world, undefined as never);
  const told = jest.spyOn(line, 'tell');
  world.tables.seatOf(users[1], 'battle')?.match.leave(users[1]);
  expect(told).toHaveBeenCalledWith(users[1], MessageType.TOURNAMENT_ROUND_START, expect.anything());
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
  tournament.join(first);
  // Its button still offered a seat.
  expect(tournament.join(second, { hasSeat: true })).toBe('All seats have been taken meanwhile.');
  tournament.join(second);
  expect(tournament.join(third)).toBe('All seats are taken.');
  expect([money(), states()]).toEqual([
    [90, 90, 100],
    [JOINED, IN_WAITLIST, NOT_JOINED],
  ]);
  tournament.leave(first);
  expect(states()).toEqual([NOT_JOINED, JOINED, NOT_JOINED]);
  tournament.join(third);
  pass(plan.registrationMs);
  expect(money()).toEqual([100, 90, 100]);
  expect(tournament.join(first)).toBe('The registration has closed. Nothing was charged.');

  const other = tournamentFor(2, plan);
  for (const userId of other.users) other.tournament.join(userId);
  expect(other.states()).toEqual([JOINED, IN_WAITLIST]);
  other.tournament.cancel();
  expect([other.money(), other.states()]).toEqual([
    [100, 100],
    [USER_SETTLED, USER_SETTLED],
  ]);
  // Who was at the bank meanwhile reads why.
  expect(other.tournament.join(third)).toBe('This tournament was called off.');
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

test('nobody pays for two tables at once, and whoever is out of one cup can join the next', () => {
  const { world, tournament: cup, users, money, pass } = tournamentFor(1, { ...sprint, fee: 5 });
  const [me] = users;
  const { tournaments, searches } = world;
  const during = tournaments.announce({ ...trio, pauseMs: 100 * SECOND });
  const after = tournaments.announce({ ...trio, pauseMs: sprint.pauseMs + 3 * sprint.roundMs });
  expect([cup, cup, during, after].map((wanted) => tournaments.join(me, wanted))).toEqual([
    undefined,
    undefined,
    'You have joined Sprint Cup, which is played at the same time.',
    undefined,
  ]);
  // Asked on another device, whose list is older.
  expect(tournaments.hindrance(me, cup, {})).toBe('You have joined this tournament already.');
  expect(searches.join(me, TEMPLATES.duel10)?.message).toBe(
    'Your match in Sprint Cup starts soon. This battle could last longer.',
  );
  expect(money()).toEqual([90]);

  cup.leave(me);
  // Four minutes later the next cup still waits.
  expect(searches.join(me, TEMPLATES.duel10)).toBeUndefined();
  expect(tournaments.join(me, during)).toBe('Your battle could still be running when this tournament starts.');
  searches.leave(me);
  expect(tournaments.join(me, during)).toBeUndefined();
  during.leave(me);

  tournaments.join(me, cup);
  pass(sprint.registrationMs + sprint.pauseMs);
  world.tables.seatOf(me, 'tournament')?.match.leave(me);
  const next = tournaments.announce({ ...trio, registrationMs: 10 * SECOND });
  expect(tournaments.join(me, next)).toBeUndefined();
});

test('a battle is refused that could reach into a round by the extra time of both players', () => {
  const { world, tournament, users } = tournamentFor(1, { ...trio, registrationMs: SECOND, pauseMs: 340 * SECOND });
  tournament.join(users[0]);
  expect(world.searches.join(users[0], TEMPLATES.duel10)?.message).toContain('could last longer');
});

test('who hears that a cup is over is not called to one more round', () => {
  const { tournament, users, world, matchOf, pass } = tournamentFor(1, { ...trio, seats: 2, guests: 1 });
  const news: unknown[] = [];
  world.tournaments.onRound((userId, { what }) => what === 'ended' && news.push(tournament.takeNewsFor(userId)));
  tournament.join(users[0]);
  pass(trio.registrationMs + trio.pauseMs);
  matchOf(users[0])?.connect(visitor(users[0]));
  matchOf(users[0])?.stop();
  expect(news).toEqual([undefined]);
});

test('who came to the table only for its result is not led to it again', () => {
  const { world, tournament, users, matchOf, pass } = tournamentFor(1, { ...trio, seats: 2, guests: 1 });
  const [me] = users;
  tournament.join(me);
  pass(trio.registrationMs + trio.pauseMs);
  const match = matchOf(me);
  pass(trio.roundMs);
  match?.connect(visitor(me));
  expect([match?.id, world.tournaments.takeMissedFor(me)]).toEqual([expect.any(String), undefined]);
});

import { AppState, type AppStateStatus } from 'react-native';
import { atLogout } from '@/platform';
import type { CasualTournament } from '@/protocol/lobbyRecords';
import { TournamentState } from '@/protocol/lobbyValues';
import { lobbyDialogs, updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { noteRefusal } from '@/src/core/restAfterRefusal';
import { store } from '@/src/core/store';
import { cancelEntries } from '@/src/lobby/entry/enterBattle';
import { TOURNAMENT_ACTIONS } from '../state/tournament';
import { pressJoin } from './enterTournament';

const mockDone: string[] = [];
const mockGate: { at: string; leave: () => unknown; route: string; balance: number } = {
  at: '',
  leave: () => {},
  route: 'Lobby',
  balance: 0,
};
const mockStep = (name: string) => (mockGate.at === name ? mockGate.leave() : undefined);
jest.mock('@/platform', () => ({
  ...jest.requireActual('@/platform'),
  atLogout: jest.fn(),
  currentRoute: () => mockGate.route,
  passLocationGate: async () => 'passed',
  openPlatformDialog: (type: string) => mockDone.push(type),
  showMessageHandler: ({ title }: { title: string }) => mockDone.push(title),
  refreshMoney: async () => mockStep('balance'),
  currentMoney: () => ({
    state: 'known',
    depositBalance: mockGate.balance,
    withdrawableBalance: 0,
    bonusBalance: 0,
    instantCash: 0,
  }),
}));
jest.mock('@/device/messages', () => ({
  ...jest.requireActual('@/device/messages'),
  showToast: (text: string) => mockDone.push(text),
}));
jest.mock('../state/fetchTournaments', () => ({ fetchTournaments: async () => ['news', 'list'].forEach(mockStep) }));
jest.mock('@/src/network/lobbyCalls', () => ({
  ...jest.requireActual('@/src/network/lobbyCalls'),
  cumulativeAPI: async () => ({ isError: true }),
  blockStatus: async () => ({
    isError: false,
    data: { isJoinContestBlocked: mockGate.at === 'join', showJoinContestKyc: true },
  }),
  joinTournament: async () => {
    mockDone.push('join');
    mockStep('join');
    return { isError: true, message: 'Verify KYC first', isRefused: mockGate.at !== 'list' };
  },
}));

const cup = {
  tournamentId: 5,
  gameId: 300,
  prizeInfo: { entryFee: 10 },
  walletType: 0,
  walletApplied: 0,
  fillRate: { totalSeats: 8, filledSeats: 7 },
} as CasualTournament;

const goAway = () => cancelEntries();
const signOut = () => {
  for (const [forget] of jest.mocked(atLogout).mock.calls) forget();
};
const beginMatch = () => {
  cancelEntries();
  mockGate.route = 'GameTable';
};

const callOff = () => {
  const tournaments = [{ ...cup, desc: { name: 'Evening Trio', state: 7 }, userInfo: { userState: 4 } }];
  store.dispatch(TOURNAMENT_ACTIONS.FETCH_TOURNAMENT_LIST.succeeded({ tournaments } as never));
};

/** Nobody taps on after the refusal of the test before. */
beforeEach(() => noteRefusal('elsewhere'));

test.each<[what: string, at: string, leave: () => void, balance: number, done: string[]]>([
  ['lacks money', '', goAway, 0, ['LOW_BALANCE']],
  ['lacks money, and goes elsewhere', 'balance', goAway, 0, []],
  ['has money, and goes elsewhere', 'balance', goAway, 50, []],
  ['is refused, and stays', 'join', () => {}, 50, ['join', 'POPUP_KYC']],
  ['is refused, and signs out before that is told', 'news', signOut, 50, ['join']],
  ['is refused when a match has begun', 'join', beginMatch, 50, ['join', 'Verify KYC first']],
  [
    'gets no answer until all is off',
    'news',
    callOff,
    50,
    ['join', 'Evening Trio was called off. Your buy-in is back.'],
  ],
])('who %s', async (_, at, leave, balance, done) => {
  jest.spyOn(lobbyDialogs, 'registered').mockResolvedValue();
  Object.assign(mockGate, { at, leave, balance, route: 'Lobby' });
  mockDone.length = 0;
  updateDialogAction('NONE');
  await pressJoin(cup, false);
  const { name } = store.getState().modal;
  expect([...mockDone, ...(name === 'NONE' ? [] : [name])]).toEqual(done);
});

test('who lacks money is asked for what is missing by now, and for nothing once nobody can join', async () => {
  jest.spyOn(lobbyDialogs, 'registered').mockResolvedValue();
  Object.assign(mockGate, { at: '', leave: () => {}, balance: 0, route: 'Lobby' });
  const becomes = (state: TournamentState, addCashRequired: number, filledSeats = 7) => {
    const fillRate = { totalSeats: 8, filledSeats, waitlistSeats: 5 };
    const tournaments = [{ ...cup, desc: { state }, fillRate, isInsufficientFund: true, addCashRequired }];
    store.dispatch(TOURNAMENT_ACTIONS.FETCH_TOURNAMENT_LIST.succeeded({ tournaments } as never));
  };
  becomes(TournamentState.REGISTRATION_STARTED, 12);
  await pressJoin(cup, false);
  const { addCashRequired, missing } = store.getState().modal.info as LobbyDialogs['LOW_BALANCE'];
  expect([addCashRequired, missing()]).toEqual([12, 12]);
  becomes(TournamentState.REGISTRATION_STARTED, 7);
  expect(missing()).toBe(7);
  // A place on the waitlist is not what the button has said.
  becomes(TournamentState.REGISTRATION_STARTED, 7, 8);
  expect(missing()).toBeUndefined();
  becomes(TournamentState.REGISTRATION_ENDED, 7);
  expect(missing()).toBeUndefined();
  const leaveList = () =>
    store.dispatch(TOURNAMENT_ACTIONS.FETCH_TOURNAMENT_LIST.succeeded({ tournaments: [] } as never));
  becomes(TournamentState.REGISTRATION_STARTED, 7);
  leaveList();
  expect(missing()).toBeUndefined();

  // The list that is loaded for the press may tell it already.
  becomes(TournamentState.REGISTRATION_STARTED, 7);
  Object.assign(mockGate, { at: 'list', leave: leaveList });
  await pressJoin(cup, false);
  expect((store.getState().modal.info as LobbyDialogs['LOW_BALANCE']).missing()).toBeUndefined();
});

test.each([
  ['is refused', '', 1],
  ['gets no answer', 'list', 2],
])('who %s and presses again at once', async (_, at, joins) => {
  jest.useFakeTimers();
  Object.assign(mockGate, { at, leave: () => {}, balance: 50, route: 'Lobby' });
  mockDone.length = 0;
  void pressJoin(cup, false).then(() => pressJoin(cup, false));
  await jest.advanceTimersByTimeAsync(60_000);
  expect(mockDone.filter((done) => done === 'join')).toHaveLength(joins);
  jest.useRealTimers();
});

test('a join whose answer was lost is looked up until the list tells', async () => {
  jest.useFakeTimers();
  const { failed, succeeded } = TOURNAMENT_ACTIONS.FETCH_TOURNAMENT_LIST;
  const other = { ...cup, tournamentId: 6 };
  const joined = { ...other, userInfo: { userState: 1 } } as CasualTournament;
  const lists = [failed('Network Error'), failed('Network Error'), succeeded({ tournaments: [joined] })];
  const answerList = () => void store.dispatch(lists.shift() ?? failed(''));
  Object.assign(mockGate, { at: 'list', leave: answerList, balance: 50, route: 'Lobby' });
  mockDone.length = 0;
  const pressed = pressJoin(other, false);
  await jest.advanceTimersByTimeAsync(20_000);
  await pressed;
  expect(mockDone).toEqual(['join', expect.stringContaining('still checking'), 'Joined successfully']);
});

test.each([
  ['free', 0, 0],
  ['paid', 10, 3_000],
])('a %s tournament is joined though the balance does not come', async (_, entryFee, waitMs) => {
  jest.useFakeTimers();
  Object.assign(mockGate, { at: 'balance', leave: () => new Promise(() => {}), balance: 50, route: 'Lobby' });
  mockDone.length = 0;
  void pressJoin({ ...cup, tournamentId: 7 + entryFee, prizeInfo: { entryFee } } as CasualTournament, false);
  await jest.advanceTimersByTimeAsync(waitMs);
  expect(mockDone[0]).toBe('join');
  jest.useRealTimers();
});

const turn = (state: AppStateStatus) => {
  AppState.currentState = state;
  for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls) listener(state);
};

test.each([
  ['short look elsewhere', 5_000, 'join'],
  ['long absence', 600_000, 'You were away for a while. Tap again to play.'],
])('a join after a %s', async (_, awayMs, first) => {
  jest.useFakeTimers();
  Object.assign(mockGate, { at: 'balance', leave: () => turn('background'), balance: 50, route: 'Lobby' });
  mockDone.length = 0;
  const pressed = pressJoin(cup, false);
  await jest.advanceTimersByTimeAsync(awayMs);
  // Nobody pays unseen.
  expect(mockDone).toEqual([]);
  turn('active');
  await pressed;
  expect(mockDone[0]).toBe(first);
  jest.useRealTimers();
});

import { AppState, type AppStateStatus } from 'react-native';
import { atLogout } from '@/platform';
import type { CasualTournament, SeenTerms } from '@/protocol/lobbyRecords';
import { TournamentState, WALLET_TYPE } from '@/protocol/lobbyValues';
import { lobbyDialogs, updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { startRefusalCooldown } from '@/src/core/refusalCooldown';
import { store } from '@/src/core/store';
import { cancelEntries, cancelEntry, enterBattle } from '@/src/lobby/entry/enterBattle';
import { LOBBY_ACTIONS } from '@/src/lobby/state/cashGame';
import { TOURNAMENT_ACTIONS } from '../state/tournament';
import { pressJoin } from './enterTournament';

const mockDone: string[] = [];
const mockGate: { at: string; leave: () => unknown; route: string; balance: number; seen?: Partial<SeenTerms> } = {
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
  passLocationGate: async () => mockStep('location') ?? 'passed',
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
  joinTournament: async (_id: number, { fee, credits }: SeenTerms) => {
    mockDone.push('join');
    mockGate.seen = { fee, credits };
    mockStep('join');
    return { isError: true, message: 'Verify KYC first', isRefused: mockGate.at !== 'list' };
  },
}));

const tournament = {
  tournamentId: 5,
  gameId: 300,
  prizeInfo: { entryFee: 10 },
  walletType: 0,
  walletApplied: 0,
  fillRate: { totalSeats: 8, filledSeats: 7 },
} as CasualTournament;

const leaveScreen = () => cancelEntries();
const signOut = () => {
  for (const [cleanUp] of jest.mocked(atLogout).mock.calls) cleanUp();
};
const startMatch = () => {
  cancelEntries();
  mockGate.route = 'GameTable';
};

const enterBattleInstead = () => {
  store.dispatch(LOBBY_ACTIONS.FETCH_GAME_DETAIL.succeeded({ battleTileList: [{ battleID: 7 }] } as never));
  void enterBattle(7);
  cancelEntry();
};

const cancelTournament = () => {
  const tournaments = [{ ...tournament, desc: { name: 'Evening Trio', state: 7 }, userInfo: { userState: 4 } }];
  store.dispatch(TOURNAMENT_ACTIONS.FETCH_TOURNAMENT_LIST.succeeded({ tournaments } as never));
};

/** Clears the refusal of the previous test. */
beforeEach(() => startRefusalCooldown('elsewhere'));

test.each<[what: string, at: string, leave: () => unknown, balance: number, done: string[]]>([
  ['a player with too little money is asked to add some', '', leaveScreen, 0, ['LOW_BALANCE']],
  ['a player with too little money who goes elsewhere is not asked to add any', 'balance', leaveScreen, 0, []],
  ['a player with enough money who goes elsewhere does not join', 'balance', leaveScreen, 50, []],
  ['a player who closes the location check does not join', 'location', () => 'left', 50, []],
  ['a player who enters a battle instead does not join', 'balance', enterBattleInstead, 50, []],
  ['a refused player who stays sees the reason in a dialog', 'join', () => {}, 50, ['join', 'POPUP_KYC']],
  ['a refused player who signs out before the reason is known does not see it', 'news', signOut, 50, ['join']],
  ['a refusal during a match shows a message, not a dialog', 'join', startMatch, 50, ['join', 'Verify KYC first']],
  [
    'a player who gets no response until the tournament is cancelled is told so',
    'news',
    cancelTournament,
    50,
    ['join', 'Evening Trio was called off. Your buy-in is back.'],
  ],
])('%s', async (_, at, leave, balance, done) => {
  jest.spyOn(lobbyDialogs, 'registered').mockResolvedValue();
  Object.assign(mockGate, { at, leave, balance, route: 'Lobby' });
  mockDone.length = 0;
  updateDialogAction('NONE');
  await pressJoin(tournament, false);
  const { name } = store.getState().modal;
  expect([...mockDone, ...(name === 'NONE' ? [] : [name])]).toEqual(done);
});

test('the low-balance dialog shows the current amount, and none once the tournament is closed', async () => {
  jest.spyOn(lobbyDialogs, 'registered').mockResolvedValue();
  Object.assign(mockGate, { at: '', leave: () => {}, balance: 0, route: 'Lobby' });
  const becomes = (state: TournamentState, addCashRequired: number, filledSeats = 7) => {
    const fillRate = { totalSeats: 8, filledSeats, waitlistSeats: 5 };
    const tournaments = [{ ...tournament, desc: { state }, fillRate, isInsufficientFund: true, addCashRequired }];
    store.dispatch(TOURNAMENT_ACTIONS.FETCH_TOURNAMENT_LIST.succeeded({ tournaments } as never));
  };
  becomes(TournamentState.REGISTRATION_STARTED, 12);
  await pressJoin(tournament, false);
  const { addCashRequired, missing } = store.getState().modal.info as LobbyDialogs['LOW_BALANCE'];
  expect([addCashRequired, missing()]).toEqual([12, 12]);
  becomes(TournamentState.REGISTRATION_STARTED, 7);
  expect(missing()).toBe(7);
  // The button offered a seat, not a place on the waitlist.
  becomes(TournamentState.REGISTRATION_STARTED, 7, 8);
  expect(missing()).toBeUndefined();
  becomes(TournamentState.REGISTRATION_ENDED, 7);
  expect(missing()).toBeUndefined();
  const leaveList = () =>
    store.dispatch(TOURNAMENT_ACTIONS.FETCH_TOURNAMENT_LIST.succeeded({ tournaments: [] } as never));
  becomes(TournamentState.REGISTRATION_STARTED, 7);
  leaveList();
  expect(missing()).toBeUndefined();

  // The list that is loaded after the tap may already lack the tournament.
  becomes(TournamentState.REGISTRATION_STARTED, 7);
  Object.assign(mockGate, { at: 'list', leave: leaveList });
  await pressJoin(tournament, false);
  expect((store.getState().modal.info as LobbyDialogs['LOW_BALANCE']).missing()).toBeUndefined();
});

test('a player who goes away, returns and taps twice joins once', async () => {
  let secondTap: Promise<void> | undefined;
  const tapAgain = () => {
    mockGate.at = '';
    secondTap = pressJoin(tournament, false);
  };
  Object.assign(mockGate, { at: 'join', leave: tapAgain, balance: 50, route: 'Lobby' });
  mockDone.length = 0;
  const cancelled = pressJoin(tournament, false);
  leaveScreen();
  await Promise.all([cancelled, pressJoin(tournament, false)]);
  await secondTap;
  expect(mockDone.filter((done) => done === 'join')).toHaveLength(1);
});

test('a player joins on the terms that were on the button, or in the question about credits', async () => {
  jest.spyOn(lobbyDialogs, 'registered').mockResolvedValue();
  const other = { ...tournament, tournamentId: 20 };
  const raiseFee = (change: object) => () => {
    const tournaments = [{ ...other, ...change, prizeInfo: { entryFee: 12 } }];
    store.dispatch(TOURNAMENT_ACTIONS.FETCH_TOURNAMENT_LIST.succeeded({ tournaments } as never));
  };
  Object.assign(mockGate, { at: 'balance', leave: raiseFee({}), balance: 50, route: 'Lobby' });
  await pressJoin(other, false);
  expect(mockGate.seen).toEqual({ fee: 10, credits: 0 });

  startRefusalCooldown('elsewhere');
  const byCredits = { walletType: WALLET_TYPE.DISCOUNT_CREDIT, walletApplied: 4, showCurrencyUsageModal: true };
  mockGate.leave = raiseFee({ ...byCredits, walletApplied: 3 });
  mockDone.length = 0;
  await pressJoin({ ...other, ...byCredits }, true);
  expect(mockDone).toEqual([]);
  (store.getState().modal.info as LobbyDialogs['CONFIRM_BATTLE_PAYMENT']).onPlayClick();
  await new Promise(setImmediate);
  expect(mockGate.seen).toEqual({ fee: 12, credits: 3 });
});

test.each([
  ['was refused is ignored', '', 1],
  ['got no response sends a new request', 'list', 2],
])('a second tap right after a join that %s', async (_, at, joins) => {
  jest.useFakeTimers();
  Object.assign(mockGate, { at, leave: () => {}, balance: 50, route: 'Lobby' });
  mockDone.length = 0;
  void pressJoin(tournament, false).then(() => pressJoin(tournament, false));
  await jest.advanceTimersByTimeAsync(60_000);
  expect(mockDone.filter((done) => done === 'join')).toHaveLength(joins);
  jest.useRealTimers();
});

test('a join whose response was lost is checked until the list shows its result', async () => {
  jest.useFakeTimers();
  const { failed, succeeded } = TOURNAMENT_ACTIONS.FETCH_TOURNAMENT_LIST;
  const other = { ...tournament, tournamentId: 6 };
  const joined = { ...other, userInfo: { userState: 1 } } as CasualTournament;
  const lists = [failed('Network Error'), failed('Network Error'), succeeded({ tournaments: [joined] })];
  const respondWithList = () => void store.dispatch(lists.shift() ?? failed(''));
  Object.assign(mockGate, { at: 'list', leave: respondWithList, balance: 50, route: 'Lobby' });
  mockDone.length = 0;
  const pressed = pressJoin(other, false);
  await jest.advanceTimersByTimeAsync(20_000);
  await pressed;
  expect(mockDone).toEqual(['join', expect.stringContaining('still checking'), 'Joined successfully']);
});

test.each([
  ['free', 0, 0],
  ['paid', 10, 3_000],
])('a %s tournament is joined even if the balance does not arrive', async (_, entryFee, waitMs) => {
  jest.useFakeTimers();
  Object.assign(mockGate, { at: 'balance', leave: () => new Promise(() => {}), balance: 50, route: 'Lobby' });
  mockDone.length = 0;
  void pressJoin({ ...tournament, tournamentId: 7 + entryFee, prizeInfo: { entryFee } } as CasualTournament, false);
  await jest.advanceTimersByTimeAsync(waitMs);
  expect(mockDone[0]).toBe('join');
  jest.useRealTimers();
});

const setAppState = (state: AppStateStatus) => {
  AppState.currentState = state;
  for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls) listener(state);
};

test.each([
  ['short absence goes ahead', 5_000, () => {}, 'join'],
  ['short absence does not go ahead if a match has started meanwhile', 5_000, startMatch, undefined],
  ['long absence needs another tap', 600_000, () => {}, 'You were away for a while. Tap again to play.'],
])('a join after a %s', async (_, awayMs, leave, first) => {
  jest.useFakeTimers();
  Object.assign(mockGate, { at: 'balance', leave: () => setAppState('background'), balance: 50, route: 'Lobby' });
  mockDone.length = 0;
  const pressed = pressJoin(tournament, false);
  await jest.advanceTimersByTimeAsync(awayMs);
  // Never charge a player who isn't looking at the app.
  expect(mockDone).toEqual([]);
  leave();
  setAppState('active');
  await pressed;
  expect(mockDone[0]).toBe(first);
  jest.useRealTimers();
});

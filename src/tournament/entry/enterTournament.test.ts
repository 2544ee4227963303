import { AppState, type AppStateStatus } from 'react-native';
import { AsyncStorageProvider, atLogout } from '@/platform';
import type { CasualTournament, SeenTerms } from '@/protocol/lobbyRecords';
import { TournamentState, UserTournamentState, WALLET_TYPE } from '@/protocol/lobbyValues';
import { lobbyDialogs, updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { startRefusalCooldown } from '@/src/core/refusalCooldown';
import { store } from '@/src/core/store';
import { cancelEntries, cancelEntry, enterBattle } from '@/src/lobby/entry/enterBattle';
import { LOBBY_ACTIONS } from '@/src/lobby/state/cashGame';
import { TOURNAMENT_ACTIONS } from '../state/tournament';
import { pressJoin } from './enterTournament';

/** What the app waits for during a join. `listAfterLostResponse` is `list`, but the join got no response. */
type Step = 'none' | 'location' | 'balance' | 'join' | 'list' | 'listAfterLostResponse';

/** Join requests, messages and the platform's dialogs, in order. */
const mockLog: string[] = [];
/** `interrupt` is called during the step `at`: something that happens while the app waits for that response. */
const mockSetup: {
  at: Step;
  interrupt: () => unknown;
  route: string;
  balance: number;
  blockReason?: string;
  joinTerms?: Partial<SeenTerms>;
} = {
  at: 'none',
  interrupt: () => {},
  route: 'Lobby',
  balance: 0,
};
const mockStep = (step: Step) => (mockSetup.at === step ? mockSetup.interrupt() : undefined);
jest.mock('@/platform', () => ({
  ...jest.requireActual('@/platform'),
  atLogout: jest.fn(),
  currentRoute: () => mockSetup.route,
  passLocationGate: async () => mockStep('location') ?? 'passed',
  openPlatformDialog: (type: string) => mockLog.push(type),
  showMessageHandler: ({ title }: { title: string }) => mockLog.push(title),
  refreshMoney: async () => mockStep('balance'),
  currentMoney: () => ({
    state: 'known',
    depositBalance: mockSetup.balance,
    withdrawableBalance: 0,
    bonusBalance: 0,
    instantCash: 0,
  }),
}));
jest.mock('@/device/messages', () => ({
  ...jest.requireActual('@/device/messages'),
  showToast: (text: string) => mockLog.push(text),
}));
jest.mock('../state/fetchTournaments', () => ({
  fetchTournaments: async () => (['list', 'listAfterLostResponse'] as const).forEach(mockStep),
}));
jest.mock('@/src/network/lobbyCalls', () => ({
  ...jest.requireActual('@/src/network/lobbyCalls'),
  // The limit for all entry fees together. Players may continue if this request fails.
  cumulativeAPI: async () => ({ isError: true }),
  // Says why a join is refused. In the cases with the step `join`, the player must verify their identity first.
  blockStatus: async () => ({
    isError: false,
    data: {
      isJoinContestBlocked: mockSetup.at === 'join',
      showJoinContestKyc: true,
      blockReason: mockSetup.blockReason,
    },
  }),
  joinTournament: async (_id: number, { fee, credits }: SeenTerms) => {
    mockLog.push('join');
    mockSetup.joinTerms = { fee, credits };
    mockStep('join');
    if (mockSetup.at === 'listAfterLostResponse') return { isError: true, message: 'Network Error' };
    return { isError: true, message: 'Verify KYC first', isRefused: true };
  },
}));

const tournament = {
  tournamentId: 5,
  gameId: 300,
  prizeInfo: { entryFee: 10 },
  walletType: WALLET_TYPE.BONUS,
  walletApplied: 0,
  fillRate: { totalSeats: 8, filledSeats: 7 },
} as CasualTournament;

let lastId = tournament.tournamentId;
/** A tournament to which nothing from earlier tests applies, such as a join that is still running. */
const newTournament = (): CasualTournament => ({ ...tournament, tournamentId: ++lastId });

const leaveScreen = () => cancelEntries();
const signOut = () => {
  for (const [cleanUp] of jest.mocked(atLogout).mock.calls) cleanUp();
};
const startMatch = () => {
  cancelEntries();
  mockSetup.route = 'GameTable';
};

const enterBattleInstead = () => {
  store.dispatch(LOBBY_ACTIONS.FETCH_GAME_DETAIL.succeeded({ battleTileList: [{ battleID: 7 }] } as never));
  void enterBattle(7);
  // The tap on the battle has cancelled the join. The checks for the battle are not needed here.
  cancelEntry();
};

const cancelTournament = () => {
  const tournaments = [
    {
      ...tournament,
      desc: { name: 'Evening Trio', state: TournamentState.CANCELLED },
      userInfo: { userState: UserTournamentState.USER_SETTLED },
    },
  ];
  store.dispatch(TOURNAMENT_ACTIONS.FETCH_TOURNAMENT_LIST.succeeded({ tournaments } as never));
};

const isDetail = false;
const tapJoin = (shown: CasualTournament) => pressJoin(shown, isDetail);

/** Taps on a tournament are ignored right after a refusal. Only the last refusal counts, so this one replaces it. */
const forgetRefusal = () => startRefusalCooldown('another tournament');
beforeEach(forgetRefusal);

test.each<[title: string, at: Step, interrupt: () => unknown, balance: number, log: string[]]>([
  ['a player with too little money is asked to add some', 'none', leaveScreen, 0, ['LOW_BALANCE']],
  ['a player with too little money who goes elsewhere is not asked to add any', 'balance', leaveScreen, 0, []],
  ['a player with enough money who goes elsewhere does not join', 'balance', leaveScreen, 50, []],
  ['a player who closes the location check does not join', 'location', () => 'left', 50, []],
  ['a player who enters a battle instead does not join', 'balance', enterBattleInstead, 50, []],
  ['a refused player who stays sees the reason in a dialog', 'join', () => {}, 50, ['join', 'POPUP_KYC']],
  ['a refused player who signs out before the reason is known does not see it', 'list', signOut, 50, ['join']],
  ['a refusal during a match shows a message, not a dialog', 'join', startMatch, 50, ['join', 'Verify KYC first']],
  [
    'a refused player who had already joined on another device is told that the tournament was cancelled',
    'list',
    cancelTournament,
    50,
    ['join', 'Evening Trio was called off. Your buy-in is back.'],
  ],
])('%s', async (_, at, interrupt, balance, log) => {
  jest.spyOn(lobbyDialogs, 'registered').mockResolvedValue();
  Object.assign(mockSetup, { at, interrupt, balance, route: 'Lobby' });
  mockLog.length = 0;
  updateDialogAction('NONE');
  await tapJoin(tournament);
  const { name } = store.getState().modal;
  expect([...mockLog, ...(name === 'NONE' ? [] : [name])]).toEqual(log);
});

test('a player whose money has gone since the tournaments were loaded is offered to add cash, also with credits', async () => {
  jest.spyOn(lobbyDialogs, 'registered').mockResolvedValue();
  const shown = { ...newTournament(), walletType: WALLET_TYPE.DISCOUNT_CREDIT, isInsufficientFund: false };
  const current = { ...shown, isInsufficientFund: true, addCashRequired: 25 };
  const reloadList = jest.fn(
    () => void store.dispatch(TOURNAMENT_ACTIONS.FETCH_TOURNAMENT_LIST.succeeded({ tournaments: [current] } as never)),
  );
  Object.assign(mockSetup, { at: 'list', interrupt: reloadList, balance: 0, route: 'Lobby' });
  mockLog.length = 0;
  await tapJoin(shown);
  expect(mockLog).toEqual([]);
  expect(store.getState().modal.name).toBe('LOW_BALANCE');
  // On a slow connection, the player would have to wait for each reload.
  expect(reloadList).toHaveBeenCalledTimes(1);
});

test('a player who taps a tournament that is no longer free sees why they cannot join, not the low-balance dialog', async () => {
  const current = newTournament();
  store.dispatch(TOURNAMENT_ACTIONS.FETCH_TOURNAMENT_LIST.succeeded({ tournaments: [current] } as never));
  const blockReason = 'The entry fee has changed to ₹10. Tap again to play.';
  Object.assign(mockSetup, { at: 'none', balance: 0, route: 'Lobby', blockReason });
  mockLog.length = 0;
  updateDialogAction('NONE');
  await tapJoin({ ...current, prizeInfo: { entryFee: 0 } } as CasualTournament);
  mockSetup.blockReason = undefined;
  expect([...mockLog, store.getState().modal.name]).toEqual([blockReason, 'NONE']);
});

test('the low-balance dialog shows the amount that is missing now, and none once the tournament is closed', async () => {
  jest.spyOn(lobbyDialogs, 'registered').mockResolvedValue();
  Object.assign(mockSetup, { at: 'none', interrupt: () => {}, balance: 0, route: 'Lobby' });
  const updateTournament = (state: TournamentState, addCashRequired: number, filledSeats = 7) => {
    const fillRate = { totalSeats: 8, filledSeats, waitlistSeats: 5 };
    const tournaments = [{ ...tournament, desc: { state }, fillRate, isInsufficientFund: true, addCashRequired }];
    store.dispatch(TOURNAMENT_ACTIONS.FETCH_TOURNAMENT_LIST.succeeded({ tournaments } as never));
  };
  updateTournament(TournamentState.REGISTRATION_STARTED, 12);
  await tapJoin(tournament);
  const { addCashRequired, amountToAddNow } = store.getState().modal.info as LobbyDialogs['LOW_BALANCE'];
  expect([addCashRequired, amountToAddNow()]).toEqual([12, 12]);
  updateTournament(TournamentState.REGISTRATION_STARTED, 7);
  expect(amountToAddNow()).toBe(7);
  // All seats are taken. The player tapped a button that offered a seat, not a place on the waitlist.
  updateTournament(TournamentState.REGISTRATION_STARTED, 7, 8);
  expect(amountToAddNow()).toBe('closed');
  updateTournament(TournamentState.REGISTRATION_ENDED, 7);
  expect(amountToAddNow()).toBe('closed');
  const removeFromList = () =>
    store.dispatch(TOURNAMENT_ACTIONS.FETCH_TOURNAMENT_LIST.succeeded({ tournaments: [] } as never));
  updateTournament(TournamentState.REGISTRATION_STARTED, 7);
  removeFromList();
  expect(amountToAddNow()).toBe('closed');

  // The list that is loaded after the tap may already lack the tournament.
  updateTournament(TournamentState.REGISTRATION_STARTED, 7);
  Object.assign(mockSetup, { at: 'list', interrupt: removeFromList });
  await tapJoin(tournament);
  expect((store.getState().modal.info as LobbyDialogs['LOW_BALANCE']).amountToAddNow()).toBe('closed');
});

test('a player who goes away, returns and taps twice joins once', async () => {
  let secondTap: Promise<void> | undefined;
  const tapAgain = () => {
    mockSetup.at = 'none';
    secondTap = tapJoin(tournament);
  };
  Object.assign(mockSetup, { at: 'join', interrupt: tapAgain, balance: 50, route: 'Lobby' });
  mockLog.length = 0;
  const cancelledJoin = tapJoin(tournament);
  leaveScreen();
  await Promise.all([cancelledJoin, tapJoin(tournament)]);
  await secondTap;
  expect(mockLog.filter((entry) => entry === 'join')).toHaveLength(1);
});

test('a join request contains the terms that the player saw on the button, or in the dialog about credits', async () => {
  jest.spyOn(lobbyDialogs, 'registered').mockResolvedValue();
  const other = newTournament();
  const raiseFeeTo12 = (change: object) => () => {
    const tournaments = [{ ...other, ...change, prizeInfo: { entryFee: 12 } }];
    store.dispatch(TOURNAMENT_ACTIONS.FETCH_TOURNAMENT_LIST.succeeded({ tournaments } as never));
  };
  Object.assign(mockSetup, { at: 'balance', interrupt: raiseFeeTo12({}), balance: 50, route: 'Lobby' });
  await tapJoin(other);
  expect(mockSetup.joinTerms).toEqual({ fee: 10, credits: 0 });

  forgetRefusal();
  const paidWithCredits = { walletType: WALLET_TYPE.DISCOUNT_CREDIT, walletApplied: 4, showCurrencyUsageModal: true };
  mockSetup.interrupt = raiseFeeTo12({ ...paidWithCredits, walletApplied: 3 });
  mockLog.length = 0;
  await tapJoin({ ...other, ...paidWithCredits });
  expect(mockLog).toEqual([]);
  (store.getState().modal.info as LobbyDialogs['CONFIRM_BATTLE_PAYMENT']).onPlayClick();
  await new Promise(setImmediate);
  expect(mockSetup.joinTerms).toEqual({ fee: 12, credits: 3 });
});

test.each([
  ['was refused is ignored, and the next one checks the location again', 'none', 1, null],
  ['was refused for a known reason does not check the location again', 'join', 2, { state: 'Goa' }],
  ['got no response sends a new request', 'listAfterLostResponse', 2, { state: 'Goa' }],
])('a second tap right after a join that %s', async (_, at, joinRequests, storedLocation) => {
  await AsyncStorageProvider.setUserLocationDetail({ state: 'Goa' });
  jest.useFakeTimers();
  Object.assign(mockSetup, { at, interrupt: () => {}, balance: 50, route: 'Lobby' });
  mockLog.length = 0;
  void tapJoin(tournament).then(() => tapJoin(tournament));
  await jest.advanceTimersByTimeAsync(60_000);
  expect(mockLog.filter((entry) => entry === 'join')).toHaveLength(joinRequests);
  expect(await AsyncStorageProvider.getUserLocationDetail()).toEqual(storedLocation);
  jest.useRealTimers();
});

test.each([
  ['it has succeeded', true, 'Joined successfully'],
  // The server may still be working on the request.
  ['the player has not joined', false, 'It is unclear whether that went through. Please check again in a moment.'],
])('after a join without a response, the message is right if the list shows that %s', async (_, hasJoined, message) => {
  const other = newTournament();
  const joined = { ...other, userInfo: { userState: UserTournamentState.JOINED } };
  const reloadList = () => {
    const tournaments = [hasJoined ? joined : other];
    store.dispatch(TOURNAMENT_ACTIONS.FETCH_TOURNAMENT_LIST.succeeded({ tournaments } as never));
  };
  Object.assign(mockSetup, { at: 'listAfterLostResponse', interrupt: reloadList, balance: 50, route: 'Lobby' });
  mockLog.length = 0;
  await tapJoin(other);
  expect(mockLog).toEqual(['join', message]);
});

test.each([
  ['free', 0, 0],
  ['paid', 10, 3_000],
])('a %s tournament is joined even if the balance does not arrive', async (_, entryFee, waitMs) => {
  jest.useFakeTimers();
  Object.assign(mockSetup, { at: 'balance', interrupt: () => new Promise(() => {}), balance: 50, route: 'Lobby' });
  mockLog.length = 0;
  void tapJoin({ ...newTournament(), prizeInfo: { entryFee } } as CasualTournament);
  await jest.advanceTimersByTimeAsync(waitMs);
  expect(mockLog[0]).toBe('join');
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
])('a join after a %s', async (_, awayMs, happenMeanwhile, firstEntry) => {
  jest.useFakeTimers();
  Object.assign(mockSetup, { at: 'balance', interrupt: () => setAppState('background'), balance: 50, route: 'Lobby' });
  mockLog.length = 0;
  const joining = tapJoin(tournament);
  await jest.advanceTimersByTimeAsync(awayMs);
  // Never charge a player who isn't looking at the app.
  expect(mockLog).toEqual([]);
  happenMeanwhile();
  setAppState('active');
  await joining;
  expect(mockLog[0]).toBe(firstEntry);
  jest.useRealTimers();
});

import { showToast } from '@/device/messages';
import {
  actionCreator,
  getWalletSwitchEnable,
  InternetStatus,
  refreshMoney,
  SESSION_STATUS,
  setWAlletTdsData,
  TorvexPlatform,
} from '@/platform';
import { keepUndisturbed } from '@/platform/core/dialogs/mayInterrupt';
import { http } from '@/platform/core/http/http';
import { noteEndElsewhere } from '@/platform/core/http/sessionExpiry';
import { logoutUserSucceed } from '@/platform/core/session/authActions';
import { insteadOfOwedLogout, payOwedLogout } from '@/platform/core/session/owedLogout';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { fetchReferralDetails } from '@/platform/features/affiliate/influencerActions';
import { personalInfoFetched, userDocumentUploaded } from '@/platform/features/affiliate/influencerResults';
import { redeemBonusAction } from '@/platform/features/offers/bonusCode/redeemBonusActions';
import { fetchTransactionListAction } from '@/platform/features/transactions/txnActions';
import { store } from '@/src/core/store';
import { MATCH_MAKING_ACTIONS } from '@/src/matchmaking/state/gameSearch';
import { type LocalServer, SERVER_WAIT_MS, startLocalServer } from '../engine/localServer';

/** The app's one store with its watchers, without a screen, against the local server. */

// The phone's requests go through Node here, with the cookie that the phone would keep.
jest.mock('axios', () => jest.requireActual('axios/dist/node/axios.cjs'));
jest.mock('@/device/messages', () => ({ ...jest.requireActual('@/device/messages'), showToast: jest.fn() }));
let cookie = '';
http.defaults.adapter = 'http';
http.interceptors.request.use((config) => {
  config.headers.set('Cookie', cookie);
  return config;
});

const { authActions, dialogActions, profileActions, splashActions } = actionCreator;
const PAGE = 10;
/** The store keeps only the history of those days. */
const OLDER = '2023-05-14';

let server: LocalServer;
beforeAll(async () => {
  server = await startLocalServer();
  const host = `http://${server.host}`;
  TorvexPlatform.initialize({
    appType: 'CASUAL',
    urls: { BASE_URL: `${host}/`, HOST_URL: host, S3_URL: `${host}/files/` } as never,
  });
}, SERVER_WAIT_MS);
afterAll(() => server?.stop());

const isSignedIn = () => store.getState().authStore.isUserLoggedIn;

async function until(isSo: () => unknown) {
  for (let tries = 0; tries < 2000 && !isSo(); tries += 1) await new Promise((resolve) => setTimeout(resolve, 10));
  expect(isSo()).toBeTruthy();
}

/** The result of an action that takes a callback last. */
const answerTo = <T>(action: (callback: (answer: T) => void) => Parameters<typeof store.dispatch>[0]) =>
  new Promise<T>((resolve) => void store.dispatch(action(resolve)));

let lastMobile = 9_100_000_000;
async function signIn() {
  lastMobile += 1;
  const { userId, sid } = await server.run('signIn', { mobile: String(lastMobile) });
  cookie = `connect.sid=${sid}`;
  await AsyncStorageProvider.setUserId(String(userId));
  expect(await answerTo(authActions.startSession)).toBe(SESSION_STATUS.success);
  return userId;
}

/** As after a reload: the phone still knows the user, and the store does not yet. */
const forgetInStore = () => store.dispatch(logoutUserSucceed());

async function signOut() {
  store.dispatch(authActions.logoutUser());
  await until(() => !isSignedIn());
}

test('a live session brings the name and the balances, and a refusal takes none away', async () => {
  const userId = await signIn();
  await server.run('setUser', { userId, displayName: 'Asha' });
  await answerTo(profileActions.fetchProfileDataAction);
  const refusal = { status: { success: false }, data: { message: 'Later' } };
  await server.run('answer', { path: '/bfm/api/getcashprofile', body: refusal });
  await answerTo(profileActions.fetchProfileDataAction);
  await answerTo(profileActions.fetchCurrentBalanceAction);
  expect(store.getState().profileStore).toMatchObject({ displayName: 'Asha', totalBalance: 563, depositBalance: 490 });
});

test('an ended session signs out and says so once, however many calls hear of it', async () => {
  const userId = await signIn();
  jest.mocked(showToast).mockClear();
  await server.run('expireSessions', { userId });
  const { fetchCashProfileDataAction, fetchProfileDataAction, fetchCurrentBalanceAction } = profileActions;
  const calls = [fetchCashProfileDataAction, fetchProfileDataAction, fetchCurrentBalanceAction];
  store.dispatch(profileActions.fetchHamburgerProfileDataAction());
  store.dispatch(fetchTransactionListAction(0, PAGE));
  await Promise.all(calls.map((call) => answerTo(call)));
  await until(() => !isSignedIn());
  expect(jest.mocked(showToast).mock.calls.map(([text]) => text)).toEqual(['Session got expired']);
  expect(await AsyncStorageProvider.getUserId()).toBeNull();
});

test('a session that ends while the bank is paid signs out afterwards, unless another window has done so', async () => {
  for (const isElsewhere of [false, true]) {
    const userId = await signIn();
    keepUndisturbed('bank', true);
    await server.run('expireSessions', { userId });
    await refreshMoney();
    if (isElsewhere) noteEndElsewhere();
    expect(store.getState().authStore.isLoggingOut).toBe(false);
    keepUndisturbed('bank', false);
    expect(store.getState().authStore.isLoggingOut).toBe(!isElsewhere);
    if (!isElsewhere) await until(() => !isSignedIn());
  }
  forgetInStore();
});

test('nothing of a user is left for the next one, not even what was still on its way', async () => {
  const MARK = 'belongs-to-the-first';
  const userId = await signIn();
  await server.run('setUser', { userId, displayName: 'First', firstName: MARK, email: `${MARK}@mail.in` });
  await server.run('postMoney', { userId, purse: 'deposit', rupees: 7_654_321, reason: MARK, at: OLDER });
  await answerTo(profileActions.fetchProfileDataAction);
  await answerTo(profileActions.fetchCashProfileDataAction);
  store.dispatch(fetchTransactionListAction(0, PAGE));
  store.dispatch(fetchReferralDetails());
  store.dispatch(splashActions.getAddCashBannerConfigJSON());
  store.dispatch(redeemBonusAction({ voucher: 'ZAVE50' }));
  store.dispatch(setWAlletTdsData({ deductions: { note: MARK } }));
  store.dispatch(dialogActions.updateDialogState({ type: 'TDS_TAX_BREAKDOWN', data: { transactionId: MARK } }));
  store.dispatch(userDocumentUploaded('pan', `/${MARK}.png`));
  store.dispatch(personalInfoFetched({ influencer: { affliateEntityName: MARK } }));
  store.dispatch(MATCH_MAKING_ACTIONS.UPDATE_GAME_STATE({ status: 20, battleURL: MARK }));
  await until(() => store.getState().txnStore.transactionList.length);
  await until(() => store.getState().splashStore.addCashBanner);
  await until(() => store.getState().influencerStore.details && store.getState().redeemBonusStore.redeemAmount);
  expect(JSON.stringify(store.getState()).split(MARK).length).toBeGreaterThan(7);

  await server.run('answer', { path: '/bfm/*', times: 2, delayMs: 200 });
  store.dispatch(fetchTransactionListAction(PAGE, PAGE));
  const lateAnswer = answerTo(profileActions.fetchProfileDataAction);
  await signOut();
  expect(await lateAnswer).toMatchObject({ success: false });

  await signIn();
  await answerTo(profileActions.fetchCurrentBalanceAction);
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(JSON.stringify(store.getState())).not.toMatch(new RegExp(`${MARK}|\\b(First|7654811|${userId})\\b`));
});

test('a failed location call changes nothing; a ruling does', async () => {
  const userId = await signIn();
  const ask = () =>
    new Promise<unknown[]>((resolve) => {
      const tell = (...told: unknown[]) => resolve(told.slice(0, 3));
      store.dispatch(authActions.validateGeolocationAction(12.97, 77.59, 'casual', tell, tell));
    });
  expect(await ask()).toEqual([true, false, 200]);
  const passed = await AsyncStorageProvider.getUserLocationDetail();
  expect(passed).toMatchObject({ state: 'Karnataka', blockType: 'none' });
  await until(() => store.getState().authStore.location?.state);
  const { authStore } = store.getState();

  for (const failure of [{ status: 500 }, { body: { status: { success: false } } }]) {
    await server.run('answer', { path: '/api/user/locationV2', ...failure });
    expect((await ask()).slice(0, 2)).toEqual([false, false]);
    expect(await AsyncStorageProvider.getUserLocationDetail()).toEqual(passed);
    expect(store.getState().authStore).toBe(authStore);
  }

  await server.run('putUser', { userId, state: 'Assam' });
  expect(await ask()).toEqual([false, true, 200]);
  expect(await AsyncStorageProvider.getUserLocationDetail()).toBeNull();
  expect(await AsyncStorageProvider.getStrictLocationBlockStatus()).toEqual({ status: 'sctrict', state: 'Assam' });
});

test('transactions come in tens without repeats; a new one comes before the known ones', async () => {
  const userId = await signIn();
  const entry = { userId, purse: 'bonus', rupees: 1, at: OLDER } as const;
  await server.run('postMoney', { ...entry, times: 25 });
  const numbers = () => store.getState().txnStore.transactionList.map(({ tx }) => tx);
  const load = async (start: number, length: number) => {
    store.dispatch(fetchTransactionListAction(start, PAGE));
    await until(() => numbers().length === length);
    expect(new Set(numbers()).size).toBe(length);
  };
  await load(0, 10);
  await load(store.getState().txnStore.allTransactionPageNumber, 20);
  expect(store.getState().txnStore.allTransactionPageEnd).toBe(false);

  // One more comes in while the user scrolls, and pushes the older ones down by a place.
  await server.run('postMoney', entry);
  await load(store.getState().txnStore.allTransactionPageNumber, 25);
  expect(store.getState().txnStore.allTransactionPageEnd).toBe(true);

  const newestKnown = numbers()[0] ?? 0;
  await load(0, 26);
  expect(numbers()[0]).toBeGreaterThan(newestKnown);
  expect(store.getState().txnStore.allTransactionPageEnd).toBe(true);
});

test('the wallet that the server switches off is off at once', async () => {
  const userId = await signIn();
  await answerTo(profileActions.fetchCurrentBalanceAction);
  expect(getWalletSwitchEnable()).toBe(true);
  await server.run('setUser', { userId, walletSwitch: false });
  await answerTo(profileActions.fetchCurrentBalanceAction);
  expect(getWalletSwitchEnable()).toBe(false);
});

test('who asks twice is answered twice, with the newer balance, and one bad listener hurts nobody', async () => {
  const userId = await signIn();
  await server.run('answer', { path: '/bfm/api/currentBalance', userId, delayMs: 100 });
  store.dispatch(
    profileActions.fetchCurrentBalanceAction(() => {
      throw new Error('a screen that has gone');
    }),
  );
  const first = answerTo(profileActions.fetchCurrentBalanceAction);
  const second = answerTo(profileActions.fetchCurrentBalanceAction);
  expect(await first).toBe(await second);
  expect(await second).toMatchObject({ success: true, body: { data: { totBl: 563 } } });
});

test.each([
  [
    'nobody has signed in on this phone',
    SESSION_STATUS.userLoggedOut,
    async () => AsyncStorageProvider.removeOnLogout(),
  ],
  [
    'the session has ended',
    SESSION_STATUS.sessionExpired,
    async (userId: number) => server.run('expireSessions', { userId }),
  ],
  [
    'the server says so by the HTTP status alone',
    SESSION_STATUS.sessionExpired,
    async () => server.run('answer', { path: '/api/user/session', status: 401, body: '' }),
  ],
  [
    'the server fails',
    SESSION_STATUS.externalError,
    async () => server.run('answer', { path: '/api/user/session', status: 503 }),
  ],
])('the start of a session when %s', async (_case, status, happens) => {
  const userId = await signIn();
  forgetInStore();
  await happens(userId);
  expect(await answerTo(authActions.startSession)).toBe(status);
});

const refusal = (code: number | string) => ({ status: { success: false, errors: [{ code }] } });

test("only the server's word ends a session, and only the code for that forgets its user", async () => {
  const userId = await signIn();
  forgetInStore();
  const limits = { timeLimit: { limit: 2 } };
  await AsyncStorageProvider.setResponsibleGamingData(limits);
  const { externalError, sessionExpired, success } = SESSION_STATUS;
  for (const [body, outcome, status = 200] of [
    ['<html></html>', externalError],
    ['', externalError],
    [{}, externalError],
    [{ status: { success: true } }, externalError],
    [{ status: {}, data: { loggedInUserId: userId } }, externalError],
    [{ status: {} }, sessionExpired],
    [{ status: {} }, externalError, 403],
    [{ status: 'busy' }, externalError],
    [{ status: { errors: [{ code: 1001 }] } }, sessionExpired],
    [{ status: { success: false } }, sessionExpired],
    [{ status: { success: 0 } }, sessionExpired],
    [{ status: { success: 'false' } }, sessionExpired],
    [refusal(1001), sessionExpired],
    [refusal(440), sessionExpired],
    [refusal(429), externalError],
    [refusal('503'), externalError],
    [refusal(412), externalError],
    [refusal(1001), sessionExpired, 403],
    [refusal(503), externalError, 400],
    ['<html></html>', externalError, 403],
    [refusal(1001), externalError, 429],
    [{ status: { success: 1 }, data: { loggedInUserId: userId } }, success],
  ] as const) {
    await server.run('answer', { path: '/api/user/session', status, body });
    expect(await answerTo(authActions.startSession)).toBe(outcome);
  }
  expect(await AsyncStorageProvider.getUserId()).toBe(String(userId));
  expect(await AsyncStorageProvider.getResponsibleGamingData()).toEqual(limits);

  await server.run('answer', { path: '/api/user/session', body: refusal(401) });
  expect(await answerTo(authActions.startSession)).toBe(SESSION_STATUS.sessionExpired);
  expect(await AsyncStorageProvider.getUserId()).toBeNull();
  expect(await AsyncStorageProvider.getResponsibleGamingData()).toBeNull();
});

test('a session that brings a failure each time leads to the login, a server that is down does not', async () => {
  const userId = await signIn();
  forgetInStore();
  const failed = { body: refusal(500) };
  const outcomes = async (...answers: object[]) => {
    const statuses: SESSION_STATUS[] = [];
    for (const answer of answers) {
      await server.run('answer', { path: '/api/user/session', ...answer });
      statuses.push(await answerTo(authActions.startSession));
    }
    return new Set(statuses);
  };
  const { externalError, sessionExpired } = SESSION_STATUS;
  const busy = { body: refusal(503) };
  const nobody = { body: { status: { success: true }, data: {} } };
  expect(await outcomes(busy, busy, busy, busy, failed, failed, failed)).toEqual(new Set([externalError]));
  // What has failed before tells nothing of the session then.
  expect(await outcomes({ status: 500, ...failed }, failed, nobody, failed)).toEqual(new Set([externalError]));
  expect(await outcomes(failed)).toEqual(new Set([sessionExpired]));
  // Whoever has signed in since begins anew.
  expect(await outcomes(failed)).toEqual(new Set([externalError]));
  expect(await AsyncStorageProvider.getUserId()).toBe(String(userId));
});

test('on a slow server the answer to the first question counts, however often it is asked again', async () => {
  await signIn();
  await server.run('answer', { path: '/api/user/session', times: 1, delayMs: 300 });
  await server.run('answer', { path: '/api/user/session', times: 1, delayMs: 5_000 });
  const start = Date.now();
  const first = answerTo(authActions.startSession);
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(await answerTo(authActions.startSession)).toBe(SESSION_STATUS.success);
  expect(await first).toBe(SESSION_STATUS.success);
  expect(Date.now() - start).toBeLessThan(3_000);
});

test('an early question that a busy server does not answer takes nothing from the later one', async () => {
  await signIn();
  const body = { status: { success: false, errors: [{ code: 503 }] } };
  await server.run('answer', { path: '/api/user/session', times: 1, delayMs: 300, body });
  await server.run('answer', { path: '/api/user/session', times: 1, delayMs: 600 });
  void answerTo(authActions.startSession);
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(await answerTo(authActions.startSession)).toBe(SESSION_STATUS.success);
});

test.each([
  ['goes on', {}],
  ['has ended', { body: { status: { success: false, errors: [{ code: 401 }] } } }],
])('whoever signs in elsewhere while a session is asked for that %s is the one who stays', async (_case, answer) => {
  await signIn();
  await signOut();
  await AsyncStorageProvider.setUserId('1');
  await server.run('answer', { path: '/api/user/session', times: 1, delayMs: 300, ...answer });
  const status = answerTo(authActions.startSession);
  await new Promise((resolve) => setTimeout(resolve, 100));
  const { userId, sid } = await server.run('signIn', { mobile: '9200000001' });
  cookie = `connect.sid=${sid}`;
  await AsyncStorageProvider.setUserId(String(userId));
  expect(await status).toBe(SESSION_STATUS.success);
  expect(store.getState().authStore.userId).toBe(String(userId));
  expect(await AsyncStorageProvider.getUserId()).toBe(String(userId));
});

test('a second press on "Log out" does not begin the wait anew', async () => {
  const userId = await signIn();
  await server.run('answer', { path: '/api/auth/logout', userId, times: 2, delayMs: 60_000 });
  const start = Date.now();
  store.dispatch(authActions.logoutUser());
  expect(store.getState().authStore.isLoggingOut).toBe(true);
  await new Promise((resolve) => setTimeout(resolve, 1_500));
  store.dispatch(authActions.logoutUser());
  await until(() => !isSignedIn());
  expect(Date.now() - start).toBeLessThan(4_000);
});

test('an owed logout spares whoever is signed in, or is just signing in', async () => {
  const userId = await signIn();
  const isLive = async () => (await http.get(`http://${server.host}/api/user/session`)).data.status.success;
  await AsyncStorageProvider.setOwesLogout(true);
  await payOwedLogout();
  expect(await isLive()).toBe(true);

  await AsyncStorageProvider.setUserId('');
  const signInWith = (ok: boolean) => insteadOfOwedLogout(() => payOwedLogout().then(() => ({ ok })));
  await signInWith(false);
  expect(await isLive()).toBe(true);
  await payOwedLogout();
  expect(await isLive()).toBe(false);

  await AsyncStorageProvider.setUserId(String(userId));
  await signOut();
});

test('money that nobody has told is never 0: it is unknown, failed, or known with amounts', async () => {
  const userId = await signIn();
  const money = () => store.getState().profileStore.moneyState;
  expect(money()).toBe('unknown');
  const path = '/bfm/api/v2/getcashprofile';
  const oddAnswers = [{ status: 502 }, { body: '<html></html>' }, { body: { data: { totalBalance: 'soon' } } }];
  for (const odd of oddAnswers) {
    await server.run('answer', { path, userId, ...odd });
    expect(await refreshMoney()).toEqual({ state: 'failed' });
    expect(money()).toBe('failed');
  }
  store.dispatch(authActions.setUserInternetConnectivityStatus(InternetStatus.RESTORED));
  await until(() => money() === 'known');

  await server.run('answer', { path, userId, status: 502 });
  expect(await refreshMoney()).toEqual({ state: 'failed' });
  expect(store.getState().profileStore).toMatchObject({ moneyState: 'known', totalBalance: 563 });
  expect(await Promise.all([refreshMoney(), refreshMoney()])).toMatchObject([
    { state: 'known', totalBalance: 563 },
    { state: 'known', totalBalance: 563 },
  ]);
});

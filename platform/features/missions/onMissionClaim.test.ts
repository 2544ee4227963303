import { configureStore } from '@reduxjs/toolkit';
import { AxiosError, type AxiosResponse } from 'axios';
import { closeDialog } from '@/platform/core/dialogs/dialogActions';
import { http } from '@/platform/core/http/http';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { clearUserState } from '@/platform/core/session/atLogout';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import { platformReducers } from '@/platform/root/platformReducers';
import { type Mission, missionsIn } from './mission';
import { busyMissions, onMissionClaim } from './onMissionClaim';

jest.mock('@/platform/core/profile/money', () => ({ refreshMoney: () => Promise.resolve() }));
jest.mock('@/platform/core/utils/userMessages', () => ({ showToastMessage: jest.fn() }));

const claimable = { id: '801', mName: 'Welcome gift', isClaimBtn: true, isClaim: true };
const claimed = { ...claimable, isClaimBtn: false, isClaim: false };

const accept = (data: unknown) => ({ status: { success: true }, data: { status: { success: true }, data } });
const reject = (message: string) => ({ status: { success: true }, data: { status: { success: false }, message } });
/** The call fails with a network error. */
const LOST = undefined;
/** The call never ends. */
const NO_RESPONSE = 'no response';

/** Empty lists of claimed missions, more than the app loads before it gives up. */
const NEVER_CLAIMED = Array(20).fill([]);

const FAILED = 'Failed to claim the reward';
const UNCLEAR = expect.stringContaining('We could not find out yet');

beforeEach(async () => {
  jest.useFakeTimers();
  await clearUserState(() => {});
});

interface ClaimCase {
  what: string;
  /** The response to the first call, which asks whether there is a reward. By default, there is one. */
  offer?: unknown;
  /** The response to the second call, which credits the reward. Lost by default. */
  credit?: unknown;
  /** The status of the response to the second call. */
  httpStatus?: number;
  /** What the list of claimed missions contains each time it is loaded. Later responses are lost. */
  claimedLists?: unknown[];
  /** If set, the player taps again while the app is polling the list. This is the response to the repeated call. */
  creditAfterSecondTap?: unknown;
  isPaid: boolean;
  toasts?: unknown[];
}

test.each<ClaimCase>([
  { what: 'a reward that is paid although the response is lost', claimedLists: [[claimed]], isPaid: true },
  { what: 'a reward that is paid late', claimedLists: [[], [], [claimed]], isPaid: true, toasts: [UNCLEAR] },
  { what: 'a lost response and no reward', claimedLists: NEVER_CLAIMED, isPaid: false, toasts: [UNCLEAR, FAILED] },
  {
    what: 'a list that fails to load at first',
    claimedLists: [LOST, LOST, [claimed]],
    isPaid: true,
    toasts: [UNCLEAR],
  },
  { what: 'a refusal', credit: reject('Too late.'), claimedLists: [[]], isPaid: false, toasts: ['Too late.'] },
  {
    what: 'a refusal while the list never loads',
    credit: reject('Too late.'),
    claimedLists: [NO_RESPONSE],
    isPaid: false,
    toasts: ['Too late.'],
  },
  {
    what: 'a refusal because the reward was already paid',
    credit: reject('You have had it.'),
    claimedLists: [[claimed]],
    isPaid: true,
  },
  {
    what: 'a busy server that pays later',
    credit: reject('Slow down.'),
    httpStatus: 429,
    claimedLists: [[], [claimed]],
    isPaid: true,
    toasts: [UNCLEAR],
  },
  {
    what: 'a second tap after a lost request',
    claimedLists: NEVER_CLAIMED,
    creditAfterSecondTap: accept({}),
    isPaid: true,
    toasts: [UNCLEAR],
  },
  {
    what: 'a refusal with only a reason',
    credit: { data: { message: 'Too late.' } },
    isPaid: false,
    toasts: ['Too late.'],
  },
  {
    what: 'a refusal with HTTP 400',
    credit: { status: { success: false, errors: [{ code: 7, message: 'Too late.' }] } },
    httpStatus: 400,
    isPaid: false,
    toasts: ['Too late.'],
  },
  { what: 'a refusal without a reason', credit: {}, httpStatus: 400, isPaid: false, toasts: [FAILED] },
  { what: 'a server error', credit: reject('Oops'), httpStatus: 500, claimedLists: [[claimed]], isPaid: true },
  {
    what: 'a web page instead of a response',
    credit: '<html>',
    httpStatus: 404,
    claimedLists: [[claimed]],
    isPaid: true,
  },
  {
    what: 'a reward that was claimed earlier',
    offer: reject('You have had it.'),
    claimedLists: [[claimed]],
    isPaid: true,
  },
  { what: 'nothing to claim', offer: reject('Not yet.'), claimedLists: [[]], isPaid: false, toasts: ['Not yet.'] },
])(
  'the player learns the outcome of a claim: $what',
  async ({
    offer = accept({ txt1: '#dc#10' }),
    credit,
    httpStatus = 200,
    claimedLists = [],
    creditAfterSecondTap,
    isPaid,
    toasts = [],
  }) => {
    TorvexPlatform.setStoreInstance(configureStore({ reducer: platformReducers }));
    const remainingLists = [...claimedLists];
    let creditResponse = credit;
    const responseTo = (url: string) => {
      if (url.includes('/claim/')) return offer;
      if (url.includes('/reward/')) return creditResponse;
      const list = url.includes('/claimed') ? remainingLists.shift() : LOST;
      return list === NO_RESPONSE ? NO_RESPONSE : list && accept({ list });
    };
    jest.spyOn(http, 'request').mockImplementation(async ({ url = '' }) => {
      const data = responseTo(url);
      if (data === NO_RESPONSE) return new Promise(() => {});
      if (!data) throw new Error('Network Error');
      if (httpStatus === 200 || !url.includes('/reward/')) return { status: 200, data };
      throw new AxiosError('', '', undefined, undefined, { status: httpStatus, data } as AxiosResponse);
    });
    const [mission] = missionsIn([claimable]);
    if (!mission) throw new Error('The test data is not a valid mission.');
    jest.mocked(showToastMessage).mockClear();
    const claiming = onMissionClaim(mission, 'AddCash');
    expect(busyMissions.get()).toEqual([mission.id]);
    if (creditAfterSecondTap) {
      await jest.advanceTimersByTimeAsync(6_000);
      expect(busyMissions.get()).toEqual([]);
      creditResponse = creditAfterSecondTap;
      void onMissionClaim(mission, 'Missions');
    }
    // A repeated call settles the claim at once. Otherwise, the app may poll the list for 40 seconds.
    await jest.advanceTimersByTimeAsync(creditAfterSecondTap ? 100 : 60_000);
    expect(await claiming).toBe(isPaid);
    expect(jest.mocked(showToastMessage).mock.calls.map(([text]) => text)).toEqual(toasts);
  },
);

test('a reward whose response was lost is confirmed only once, even if an outdated list still offers it', async () => {
  const store = configureStore({ reducer: platformReducers });
  TorvexPlatform.setStoreInstance(store);
  let offer: unknown = accept({ txt1: '#dc#10' });
  jest.spyOn(http, 'request').mockImplementation(async ({ url = '' }) => {
    if (url.includes('/reward/')) throw new Error('Network Error');
    return { status: 200, data: url.includes('/claim/') ? offer : accept({ list: [claimed] }) };
  });
  /** Claims the reward and returns the dialog that is open afterwards. */
  const claimReward = async (expiry: number) => {
    store.dispatch(closeDialog());
    const [mission] = missionsIn([{ ...claimable, expiry }]);
    expect(await onMissionClaim(mission as Mission, 'Missions')).toBe(true);
    return store.getState().dialog.type;
  };
  const today = 1;
  const tomorrow = 2;
  expect(await claimReward(today)).toBe('MISSION_CLAIM_SUCCESS');
  offer = reject('You have had it.');
  expect(await claimReward(today)).toBe('NONE');
  expect(showToastMessage).toHaveBeenLastCalledWith('You have had it.');
  // A daily mission keeps its ID, but tomorrow's reward is a different one.
  expect(await claimReward(tomorrow)).toBe('MISSION_CLAIM_SUCCESS');
});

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

const answered = (data: unknown) => ({ status: { success: true }, data: { status: { success: true }, data } });
const reject = (message: string) => ({ status: { success: true }, data: { status: { success: false }, message } });
const FAILED = 'Failed to claim the reward';
const UNKNOWN = expect.stringContaining('We could not find out yet');

beforeEach(async () => {
  jest.useFakeTimers();
  await clearUserState(() => {});
});

/** Where a case leaves out `reward` or `lists`, these responses are lost. */
test.each([
  { what: 'a reward that is paid although the response is lost', lists: [[claimed]], isPaid: true },
  { what: 'a reward that is paid late', lists: [[], [], [claimed]], isPaid: true, says: [UNKNOWN] },
  { what: 'a lost response and no reward', lists: Array(20).fill([]), isPaid: false, says: [UNKNOWN, FAILED] },
  {
    what: 'a list that fails to load at first',
    lists: [undefined, undefined, [claimed]],
    isPaid: true,
    says: [UNKNOWN],
  },
  { what: 'a refusal', reward: reject('Too late.'), lists: [[]], isPaid: false, says: ['Too late.'] },
  {
    what: 'a refusal while the list never loads',
    reward: reject('Too late.'),
    lists: ['silence'],
    isPaid: false,
    says: ['Too late.'],
  },
  {
    what: 'a refusal because the reward was already paid',
    reward: reject('You have had it.'),
    lists: [[claimed]],
    isPaid: true,
  },
  {
    what: 'a busy server that pays later',
    reward: reject('Slow down.'),
    httpStatus: 429,
    lists: [[], [claimed]],
    isPaid: true,
    says: [UNKNOWN],
  },
  {
    what: 'a second tap after a lost request',
    lists: Array(20).fill([]),
    again: answered({}),
    isPaid: true,
    says: [UNKNOWN],
  },
  {
    what: 'a refusal with only a reason',
    reward: { data: { message: 'Too late.' } },
    isPaid: false,
    says: ['Too late.'],
  },
  {
    what: 'a refusal with HTTP 400',
    reward: { status: { success: false, errors: [{ code: 7, message: 'Too late.' }] } },
    httpStatus: 400,
    isPaid: false,
    says: ['Too late.'],
  },
  { what: 'a refusal without a reason', reward: {}, httpStatus: 400, isPaid: false, says: [FAILED] },
  { what: 'a server error', reward: reject('Oops'), httpStatus: 500, lists: [[claimed]], isPaid: true },
  { what: 'a web page', reward: '<html>', httpStatus: 404, lists: [[claimed]], isPaid: true },
  { what: 'a reward that was claimed earlier', claim: reject('You have had it.'), lists: [[claimed]], isPaid: true },
  { what: 'nothing to claim', claim: reject('Not yet.'), lists: [[]], isPaid: false, says: ['Not yet.'] },
])(
  'the player learns the outcome of a claim: $what',
  async ({ claim, reward, httpStatus: status = 200, lists = [], again, isPaid, says = [] }) => {
    TorvexPlatform.setStoreInstance(configureStore({ reducer: platformReducers }));
    const answers = [...lists];
    let rewardAnswer: unknown = reward;
    jest.spyOn(http, 'request').mockImplementation(async ({ url = '' }) => {
      const isClaim = url.includes('/claim/');
      const list = url.includes('/claimed') ? answers.shift() : undefined;
      const data = isClaim
        ? (claim ?? answered({ txt1: '#dc#10' }))
        : url.includes('/reward/')
          ? rewardAnswer
          : list && answered({ list });
      if (list === 'silence') return new Promise(() => {});
      if (!data) throw new Error('Network Error');
      if (status === 200 || !url.includes('/reward/')) return { status: 200, data };
      throw new AxiosError('', '', undefined, undefined, { status, data } as AxiosResponse);
    });
    const [mission] = missionsIn([claimable]);
    if (!mission) throw new Error('It is a mission.');
    jest.mocked(showToastMessage).mockClear();
    const claiming = onMissionClaim(mission, 'AddCash');
    expect(busyMissions.get()).toEqual([mission.id]);
    if (again) {
      await jest.advanceTimersByTimeAsync(6_000);
      expect(busyMissions.get()).toEqual([]);
      rewardAnswer = again;
      void onMissionClaim(mission, 'Missions');
    }
    await jest.advanceTimersByTimeAsync(again ? 100 : 60_000);
    expect(await claiming).toBe(isPaid);
    expect(jest.mocked(showToastMessage).mock.calls.map(([text]) => text)).toEqual(says);
  },
);

test('a reward whose response was lost is confirmed only once, even if an outdated list still offers it', async () => {
  const store = configureStore({ reducer: platformReducers });
  TorvexPlatform.setStoreInstance(store);
  let claim: unknown = answered({ txt1: '#dc#10' });
  jest.spyOn(http, 'request').mockImplementation(async ({ url = '' }) => {
    if (url.includes('/reward/')) throw new Error('Network Error');
    return { status: 200, data: url.includes('/claim/') ? claim : answered({ list: [claimed] }) };
  });
  const press = async (expiry: number) => {
    store.dispatch(closeDialog());
    const [mission] = missionsIn([{ ...claimable, expiry }]);
    expect(await onMissionClaim(mission as Mission, 'Missions')).toBe(true);
    return store.getState().dialog.type;
  };
  expect(await press(1)).toBe('MISSION_CLAIM_SUCCESS');
  claim = reject('You have had it.');
  expect(await press(1)).toBe('NONE');
  expect(showToastMessage).toHaveBeenLastCalledWith('You have had it.');
  // Tomorrow's reward is a different one.
  expect(await press(2)).toBe('MISSION_CLAIM_SUCCESS');
});

import { configureStore } from '@reduxjs/toolkit';
import { AxiosError, type AxiosResponse } from 'axios';
import { http } from '@/platform/core/http/http';
import { refreshMoney } from '@/platform/core/profile/money';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { clearUserState } from '@/platform/core/session/atLogout';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import { platformReducers } from '@/platform/root/platformReducers';
import { missionsIn } from './mission';
import { busyMissions, onMissionClaim } from './onMissionClaim';

jest.mock('@/platform/core/profile/money', () => ({ refreshMoney: jest.fn() }));
jest.mock('@/platform/core/utils/userMessages', () => ({ showToastMessage: jest.fn() }));

const accept = (data: unknown) => ({ status: { success: true }, data: { status: { success: true }, data } });
const reject = (message: string) => ({ status: { success: true }, data: { status: { success: false }, message } });

const FAILED = 'Failed to claim the reward';
const UNCLEAR = 'We could not find out whether your reward was paid. Your balance shows it.';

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
  toasts: string[];
}

test.each<ClaimCase>([
  { what: 'a paid reward', credit: accept({}), toasts: [] },
  { what: 'a lost response', toasts: [UNCLEAR] },
  { what: 'a busy server', credit: reject('Slow down.'), httpStatus: 429, toasts: [UNCLEAR] },
  { what: 'a server error', credit: reject('Oops'), httpStatus: 500, toasts: [UNCLEAR] },
  { what: 'a web page instead of a response', credit: '<html>', httpStatus: 404, toasts: [UNCLEAR] },
  { what: 'a refusal', credit: reject('Too late.'), toasts: ['Too late.'] },
  { what: 'a refusal with only a reason', credit: { data: { message: 'Too late.' } }, toasts: ['Too late.'] },
  {
    what: 'a refusal with HTTP 400',
    credit: { status: { success: false, errors: [{ code: 7, message: 'Too late.' }] } },
    httpStatus: 400,
    toasts: ['Too late.'],
  },
  { what: 'a refusal without a reason', credit: {}, httpStatus: 400, toasts: [FAILED] },
  { what: 'nothing to claim', offer: reject('Not yet.'), credit: accept({}), toasts: ['Not yet.'] },
  { what: 'a lost offer', offer: null, credit: accept({}), toasts: [FAILED] },
])(
  'the player learns the outcome of a claim, and can then claim again: $what',
  async ({ offer = accept({ txt1: '#dc#10' }), credit, httpStatus = 200, toasts }) => {
    const store = configureStore({ reducer: platformReducers });
    TorvexPlatform.setStoreInstance(store);
    jest.spyOn(http, 'request').mockImplementation(async ({ url = '' }) => {
      const data = url.includes('/claim/') ? offer : url.includes('/reward/') && credit;
      if (!data) throw new Error('Network Error');
      if (httpStatus === 200 || !url.includes('/reward/')) return { status: 200, data };
      throw new AxiosError('', '', undefined, undefined, { status: httpStatus, data } as AxiosResponse);
    });
    const [mission] = missionsIn([{ id: '801', mName: 'Welcome gift', isClaimBtn: true, isClaim: true }]);
    if (!mission) throw new Error('The test data is not a valid mission.');
    jest.mocked(showToastMessage).mockClear();
    jest.mocked(refreshMoney).mockClear();
    const claiming = onMissionClaim(mission, 'AddCash');
    expect(busyMissions.get()).toEqual([mission.id]);
    // A second tap, here on another page, joins the running claim.
    expect(onMissionClaim(mission, 'Missions')).toBe(claiming);
    const isPaid = toasts.length === 0;
    expect(await claiming).toBe(isPaid);
    expect(store.getState().dialog.type).toBe(isPaid ? 'MISSION_CLAIM_SUCCESS' : 'NONE');
    expect(jest.mocked(showToastMessage).mock.calls.map(([text]) => text)).toEqual(toasts);
    expect(refreshMoney).toHaveBeenCalledTimes(1);
    expect(busyMissions.get()).toEqual([]);
  },
);

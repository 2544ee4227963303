import { configureStore } from '@reduxjs/toolkit';
import { shownMessages } from '@/device/messages';
import { http } from '@/platform/core/http/http';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { platformReducers } from '@/platform/root/platformReducers';
import { missionsIn } from './mission';
import { onMissionClaim } from './onMissionClaim';

jest.mock('@/platform/core/profile/money', () => ({ refreshMoney: () => Promise.resolve() }));

const claimable = { id: '801', mName: 'Welcome gift', isClaimBtn: true, isClaim: true };
const claimed = { ...claimable, isClaimBtn: false, isClaim: false };

const answered = (data: unknown) => ({ status: { success: true }, data: { status: { success: true }, data } });
const refused = { status: { success: true }, data: { status: { success: false }, message: 'Too late.' } };

const FAILED = 'Failed to claim the reward';

beforeEach(() => jest.useFakeTimers());

test.each([
  { what: 'it was paid', list: answered({ list: [claimed] }), isPaid: true },
  { what: 'it was not paid', list: answered({ list: [{ ...claimed, id: '7' }] }), isPaid: false, says: FAILED },
  { what: 'nobody knows', list: undefined, isPaid: false, says: FAILED },
  { what: 'it was refused', reward: refused, list: answered({ list: [claimed] }), isPaid: false, says: 'Too late.' },
])('a claim that has lost its answer looks into the list: $what', async ({ reward, list, isPaid, says }) => {
  TorvexPlatform.setStoreInstance(configureStore({ reducer: platformReducers }));
  jest.spyOn(http, 'request').mockImplementation(async ({ url = '' }) => {
    const data = url.includes('/claim/') ? answered({ txt1: '#dc#10' }) : url.includes('/reward/') ? reward : list;
    if (!data) throw new Error('Network Error');
    return { status: 200, data };
  });
  const [mission] = missionsIn([claimable]);
  if (!mission) throw new Error('It is a mission.');
  expect(await onMissionClaim(mission, 'AddCash')).toBe(isPaid);
  expect(shownMessages().toast?.text).toBe(says);
});

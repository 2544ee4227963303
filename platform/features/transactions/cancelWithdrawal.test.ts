import { configureStore } from '@reduxjs/toolkit';
import { shownMessages } from '@/device/messages';
import type { ApiResult } from '@/platform/core/http/ApiResult';
import { refreshMoney } from '@/platform/core/profile/money';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { startSessionSucceed } from '@/platform/core/session/authActions';
import { cancelWithdrawalRequest, getWithdrawDetailsById } from '@/platform/features/withdrawal/calls';
import { platformReducers } from '@/platform/root/platformReducers';
import { cancelWithdrawal } from './cancelWithdrawal';
import { CANCELLED } from './withdrawalRemark';

jest.mock('@/platform/core/profile/money', () => ({ refreshMoney: jest.fn() }));
jest.mock('@/platform/features/withdrawal/calls', () => ({
  cancelWithdrawalRequest: jest.fn(),
  getWithdrawDetailsById: jest.fn(),
}));

test.each([
  ['accepted', true, CANCELLED],
  ['refused', false, 2],
])('the result of a cancellation that was %s is not reported to the next user', async (_name, success, statusId) => {
  const store = configureStore({ reducer: platformReducers });
  TorvexPlatform.setStoreInstance(store);
  const signIn = (userId: number) =>
    store.dispatch(startSessionSucceed({ data: { loggedInUserId: userId, sid: `s${userId}` } }));
  const reply = { success: true as const, status: 200, body: { status: { success } } };
  jest.mocked(cancelWithdrawalRequest).mockResolvedValue(reply);
  jest.mocked(getWithdrawDetailsById).mockResolvedValue({ transactionId: 5, transactionStatusId: statusId });
  signIn(7);
  const result = cancelWithdrawal({ transactionId: 5, transactionStatusId: 1 });
  signIn(8);
  expect(await result).toBeUndefined();
  expect(refreshMoney).not.toHaveBeenCalled();
  expect(shownMessages().toasts).toEqual([]);
});

const LOST: ApiResult = { success: false, error: undefined, errorMessage: 'No connection', errorCode: 400 };
const answered = (success: boolean): ApiResult => ({ success: true, status: 200, body: { status: { success } } });
test.each([
  ['accepted is shown even before the record is updated', answered(true), 1, CANCELLED],
  ['accepted after the bank had paid is shown as paid', answered(true), 8, 8],
  ['refused because the bank was faster shows the new status', answered(false), 2, 2],
  ['carried out is shown even if the response was lost', LOST, CANCELLED, CANCELLED],
  ['lost on the way changes nothing', LOST, 1, 1],
])('a cancellation that was %s', async (_name, reply, recorded, shown) => {
  TorvexPlatform.setStoreInstance(configureStore({ reducer: platformReducers }));
  jest.mocked(refreshMoney).mockClear();
  jest.mocked(cancelWithdrawalRequest).mockResolvedValue(reply as never);
  jest.mocked(getWithdrawDetailsById).mockResolvedValue({ transactionId: 5, transactionStatusId: recorded });
  const now = await cancelWithdrawal({ transactionId: 5, transactionStatusId: 1 });
  expect(now?.transactionStatusId).toBe(shown);
  expect(refreshMoney).toHaveBeenCalledTimes([CANCELLED, 8].includes(shown) ? 1 : 0);
});

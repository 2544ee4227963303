import { configureStore } from '@reduxjs/toolkit';
import { shownMessages } from '@/device/messages';
import type { ApiResult } from '@/platform/core/http/ApiResult';
import { refreshMoney } from '@/platform/core/profile/money';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { startSessionSucceed } from '@/platform/core/session/authActions';
import { cancelWithdrawalRequest, getWithdrawDetailsById } from '@/platform/features/withdrawal/calls';
import { accountChanges } from '@/platform/features/withdrawal/returnToWithdrawal';
import { platformReducers } from '@/platform/root/platformReducers';
import { cancelWithdrawal } from './cancelWithdrawal';
import { CANCELLED } from './withdrawalRemark';

jest.mock('@/platform/core/profile/money', () => ({ refreshMoney: jest.fn() }));
jest.mock('@/platform/features/withdrawal/calls', () => ({
  cancelWithdrawalRequest: jest.fn(),
  getWithdrawDetailsById: jest.fn(),
}));

/** Values of `transactionStatusId`. */
const NEW = 1;
const AT_BANK = 2;
const PAID = 8;

test.each([
  ['accepted', true, CANCELLED],
  ['refused', false, AT_BANK],
])('the result of a cancellation that was %s is not shown to the next user', async (_name, success, statusId) => {
  const store = configureStore({ reducer: platformReducers });
  TorvexPlatform.setStoreInstance(store);
  const signIn = (userId: number) =>
    store.dispatch(startSessionSucceed({ data: { loggedInUserId: userId, sid: `s${userId}` } }));
  const reply = { success: true as const, status: 200, body: { status: { success } } };
  jest.mocked(cancelWithdrawalRequest).mockResolvedValue(reply);
  jest.mocked(getWithdrawDetailsById).mockResolvedValue({ transactionId: 5, transactionStatusId: statusId });
  signIn(7);
  const result = cancelWithdrawal({ transactionId: 5, transactionStatusId: NEW });
  signIn(8);
  expect(await result).toBeUndefined();
  expect(refreshMoney).not.toHaveBeenCalled();
  expect(shownMessages().toasts).toEqual([]);
});

const LOST_RESPONSE: ApiResult = { success: false, error: undefined, errorMessage: 'No connection', errorCode: 400 };
const response = (success: boolean): ApiResult => ({ success: true, status: 200, body: { status: { success } } });
test.each([
  ['was accepted is shown even before the record is updated', response(true), NEW, CANCELLED],
  ['was accepted after the bank had paid is shown as paid', response(true), PAID, PAID],
  ['was refused because the bank has begun to pay shows that status', response(false), AT_BANK, AT_BANK],
  ['succeeded is shown even if the response was lost', LOST_RESPONSE, CANCELLED, CANCELLED],
  ['never reached the server changes nothing', LOST_RESPONSE, NEW, NEW],
])('a cancellation that %s', async (_name, reply, recordedStatus, shownStatus) => {
  TorvexPlatform.setStoreInstance(configureStore({ reducer: platformReducers }));
  jest.mocked(refreshMoney).mockClear();
  jest.mocked(cancelWithdrawalRequest).mockResolvedValue(reply as never);
  jest.mocked(getWithdrawDetailsById).mockResolvedValue({ transactionId: 5, transactionStatusId: recordedStatus });
  const reloads = accountChanges.get();
  const current = await cancelWithdrawal({ transactionId: 5, transactionStatusId: NEW });
  expect(current?.transactionStatusId).toBe(shownStatus);
  // An unfinished withdrawal has not been refunded, and still counts towards the daily limit.
  const refreshes = [CANCELLED, PAID].includes(shownStatus) ? 1 : 0;
  expect(refreshMoney).toHaveBeenCalledTimes(refreshes);
  expect(accountChanges.get() - reloads).toBe(refreshes);
});

import { configureStore } from '@reduxjs/toolkit';
import { shownMessages } from '@/device/messages';
import { refreshMoney } from '@/platform/core/profile/money';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { startSessionSucceed } from '@/platform/core/session/authActions';
import { cancelWithdrawalRequest, getWithdrawDetailsById } from '@/platform/features/withdrawal/calls';
import { platformReducers } from '@/platform/root/platformReducers';
import { CANCELLED, cancelWithdrawal } from './cancelWithdrawal';

jest.mock('@/platform/core/profile/money', () => ({ refreshMoney: jest.fn() }));
jest.mock('@/platform/features/withdrawal/calls', () => ({
  cancelWithdrawalRequest: jest.fn(),
  getWithdrawDetailsById: jest.fn(),
}));

test.each([
  ['cancelled', true, CANCELLED],
  ['refused', false, 2],
])('the answer to a withdrawal that was %s is not the next player’s', async (_name, success, statusId) => {
  const store = configureStore({ reducer: platformReducers });
  TorvexPlatform.setStoreInstance(store);
  const signIn = (userId: number) =>
    store.dispatch(startSessionSucceed({ data: { loggedInUserId: userId, sid: `s${userId}` } }));
  const reply = { success: true as const, status: 200, body: { status: { success } } };
  jest.mocked(cancelWithdrawalRequest).mockResolvedValue(reply);
  jest.mocked(getWithdrawDetailsById).mockResolvedValue({ transactionId: 5, transactionStatusId: statusId });
  signIn(7);
  const answer = cancelWithdrawal({ transactionId: 5, transactionStatusId: 1 });
  signIn(8);
  expect(await answer).toBeUndefined();
  expect(refreshMoney).not.toHaveBeenCalled();
  expect(shownMessages().toasts).toEqual([]);
});

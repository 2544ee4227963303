import { act, renderHook } from '@testing-library/react-native';
import { useState } from 'react';
import { getWithdrawDetailsById } from '@/platform/features/withdrawal/calls';
import type { WithdrawalRecord } from '@/platform/features/withdrawal/withdrawalRecords';
import { useWithdrawalUpdates } from './useWithdrawalUpdates';
import { CANCELLED } from './withdrawalRemark';

jest.mock('@react-navigation/native', () => ({ useFocusEffect: require('react').useEffect }));
jest.mock('@/platform/core/profile/money', () => ({ refreshMoney: jest.fn() }));
jest.mock('@/platform/features/withdrawal/calls', () => ({ getWithdrawDetailsById: jest.fn() }));

const withStatus = (transactionStatusId: number): WithdrawalRecord => ({ transactionId: 7, transactionStatusId });
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const fetchWithdrawal = jest.mocked(getWithdrawDetailsById);

async function open() {
  jest.useFakeTimers();
  fetchWithdrawal.mockReset();
  const { result } = await renderHook(() => {
    const [withdrawal, show] = useState(withStatus(1));
    useWithdrawalUpdates(withdrawal, show);
    return { status: withdrawal.transactionStatusId, show };
  });
  return result;
}

test('a withdrawal is polled until it is over, even after a lost response', async () => {
  const shown = await open();
  fetchWithdrawal
    .mockResolvedValueOnce(undefined)
    .mockResolvedValueOnce(withStatus(2))
    .mockResolvedValue(withStatus(8));
  for (let time = 0; time < 6; time++) await pass(15_000);
  expect(shown.current.status).toBe(8);
  expect(fetchWithdrawal).toHaveBeenCalledTimes(3);
});

test('a response requested before a cancellation does not undo it', async () => {
  const shown = await open();
  fetchWithdrawal.mockImplementation(() => new Promise((resolve) => setTimeout(() => resolve(withStatus(1)), 5_000)));
  await pass(16_000);
  await act(() => shown.current.show(withStatus(CANCELLED)));
  await pass(60_000);
  expect(shown.current.status).toBe(CANCELLED);
  expect(fetchWithdrawal).toHaveBeenCalledTimes(1);
});

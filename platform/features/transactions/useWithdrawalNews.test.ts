import { act, renderHook } from '@testing-library/react-native';
import { useState } from 'react';
import { getWithdrawDetailsById } from '@/platform/features/withdrawal/calls';
import type { WithdrawalRecord } from '@/platform/features/withdrawal/withdrawalRecords';
import { useWithdrawalNews } from './useWithdrawalNews';
import { CANCELLED } from './withdrawalRemark';

jest.mock('@react-navigation/native', () => ({ useFocusEffect: require('react').useEffect }));
jest.mock('@/platform/core/profile/money', () => ({ refreshMoney: jest.fn() }));
jest.mock('@/platform/features/withdrawal/calls', () => ({ getWithdrawDetailsById: jest.fn() }));

const standing = (transactionStatusId: number): WithdrawalRecord => ({ transactionId: 7, transactionStatusId });
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const ask = jest.mocked(getWithdrawDetailsById);

async function open() {
  jest.useFakeTimers();
  ask.mockReset();
  const { result } = await renderHook(() => {
    const [withdrawal, show] = useState(standing(1));
    useWithdrawalNews(withdrawal, show);
    return { status: withdrawal.transactionStatusId, show };
  });
  return result;
}

test('a withdrawal is looked after until it is over, also after a lost answer', async () => {
  const shown = await open();
  ask.mockResolvedValueOnce(undefined).mockResolvedValueOnce(standing(2)).mockResolvedValue(standing(8));
  for (let time = 0; time < 6; time++) await pass(15_000);
  expect(shown.current.status).toBe(8);
  expect(ask).toHaveBeenCalledTimes(3);
});

test('what was asked before a cancellation does not undo it', async () => {
  const shown = await open();
  ask.mockImplementation(() => new Promise((resolve) => setTimeout(() => resolve(standing(1)), 5_000)));
  await pass(16_000);
  await act(() => shown.current.show(standing(CANCELLED)));
  await pass(60_000);
  expect(shown.current.status).toBe(CANCELLED);
  expect(ask).toHaveBeenCalledTimes(1);
});

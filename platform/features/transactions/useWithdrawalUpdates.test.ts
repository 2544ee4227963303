import { act, renderHook } from '@testing-library/react-native';
import { useState } from 'react';
import { setAppState } from '@/jest/setAppState';
import { getWithdrawDetailsById } from '@/platform/features/withdrawal/calls';
import type { WithdrawalRecord } from '@/platform/features/withdrawal/withdrawalRecords';
import { refreshAfterWithdrawal } from './cancelWithdrawal';
import { useWithdrawalUpdates } from './useWithdrawalUpdates';
import { CANCELLED } from './withdrawalRemark';

jest.mock('@react-navigation/native', () => ({ useFocusEffect: require('react').useEffect }));
jest.mock('@/platform/features/withdrawal/calls', () => ({ getWithdrawDetailsById: jest.fn() }));
jest.mock('./cancelWithdrawal', () => ({ refreshAfterWithdrawal: jest.fn() }));

/** Values of `transactionStatusId`. */
const NEW = 1;
const AT_BANK = 2;
const PAID = 8;

const POLL_MS = 15_000;

const withStatus = (transactionStatusId: number): WithdrawalRecord => ({ transactionId: 7, transactionStatusId });
const advance = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const fetchWithdrawal = jest.mocked(getWithdrawDetailsById);

async function showWithdrawal() {
  jest.useFakeTimers();
  fetchWithdrawal.mockReset();
  const { result } = await renderHook(() => {
    const [withdrawal, show] = useState(withStatus(NEW));
    useWithdrawalUpdates(withdrawal, show);
    return { status: withdrawal.transactionStatusId, show };
  });
  return result;
}

test('a withdrawal is polled until it is finished, even after a lost response', async () => {
  const shown = await showWithdrawal();
  fetchWithdrawal
    .mockResolvedValueOnce(undefined)
    .mockResolvedValueOnce(withStatus(AT_BANK))
    .mockResolvedValue(withStatus(PAID));
  for (let poll = 0; poll < 6; poll++) await advance(POLL_MS);
  expect(shown.current.status).toBe(PAID);
  expect(fetchWithdrawal).toHaveBeenCalledTimes(3);
  expect(refreshAfterWithdrawal).toHaveBeenCalledTimes(1);
});

test('a withdrawal that was paid while the player was in another app is shown as paid at their return', async () => {
  const shown = await showWithdrawal();
  fetchWithdrawal.mockResolvedValue(withStatus(PAID));
  await act(async () => setAppState('background'));
  await act(async () => setAppState('active'));
  expect(shown.current.status).toBe(PAID);
});

test('a response requested before a cancellation does not undo it', async () => {
  const shown = await showWithdrawal();
  fetchWithdrawal.mockImplementation(() => new Promise((resolve) => setTimeout(() => resolve(withStatus(NEW)), 5_000)));
  // The first request has begun, but its response has not arrived.
  await advance(POLL_MS + 1_000);
  await act(() => shown.current.show(withStatus(CANCELLED)));
  await advance(60_000);
  expect(shown.current.status).toBe(CANCELLED);
  expect(fetchWithdrawal).toHaveBeenCalledTimes(1);
});

import { act, renderHook } from '@testing-library/react-native';
import { type Money, useMoney } from '@/platform/core/profile/money';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { getTransactions } from './historyCalls';
import { TRANSACTION_STATUS } from './transactionTable';
import { useTransactions } from './useTransactions';

jest.mock('@react-navigation/native', () => ({
  useFocusEffect: (onFocus: () => void) => require('react').useEffect(onFocus, [onFocus]),
}));
jest.mock('@/device/onReconnect', () => ({ onReconnect: () => {} }));
jest.mock('./historyCalls', () => ({ getTransactions: jest.fn() }));
jest.mock('@/platform/core/profile/money', () => ({ useMoney: jest.fn(() => ({ state: 'unknown' })) }));
jest.mock('@/platform/core/remoteConfig/getConfig', () => ({ getConfig: jest.fn() }));

beforeEach(() => jest.useFakeTimers());

test('a configured tab may lack the list of its filters', async () => {
  const tab = { key: 'TDS', title: 'TDS', value: 5, disabled: false };
  jest.mocked(getConfig).mockReturnValueOnce({ transaction_tabs: [tab] });
  const { result } = await renderHook(() => useTransactions({ data: 'TDS' }));
  await act(() => jest.advanceTimersByTimeAsync(0));
  expect(result.current).toMatchObject({ tab, hasFilter: false });
});

test('a payment that has failed, but arrives later, is shown as paid as soon as the balance includes it', async () => {
  const answer = (txnSubCategory: string) => ({ list: [{ txnId: '7', txnSubCategory }] });
  const hasBalance = (totalBalance: number) =>
    jest.mocked(useMoney).mockReturnValue({ state: 'known', totalBalance } as Money);
  jest.mocked(getTransactions).mockClear().mockResolvedValue(answer(TRANSACTION_STATUS.FAILURE));
  const { result, rerender } = await renderHook(() => useTransactions(undefined));
  await act(() => jest.advanceTimersByTimeAsync(0));
  hasBalance(100);
  await rerender(undefined);
  expect(getTransactions).toHaveBeenCalledTimes(1);
  jest.mocked(getTransactions).mockResolvedValue(answer(TRANSACTION_STATUS.SUCCESS));
  hasBalance(600);
  await rerender(undefined);
  await act(() => jest.advanceTimersByTimeAsync(0));
  expect(result.current.shownList.list).toEqual(answer(TRANSACTION_STATUS.SUCCESS).list);
});

import { configureStore } from '@reduxjs/toolkit';
import { act, renderHook } from '@testing-library/react-native';
import { createElement, type ReactNode } from 'react';
import { Provider } from 'react-redux';
import { KYC_STATUS_CODE } from '@/platform/core/constants';
import { cashProfileFetched } from '@/platform/core/profile/profileResults';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { platformReducers } from '@/platform/root/platformReducers';
import { useWithdrawForm } from './useWithdrawForm';

const store = configureStore({
  reducer: platformReducers,
  middleware: (defaults) => defaults({ serializableCheck: false }),
});
TorvexPlatform.setStoreInstance(store);
store.dispatch(cashProfileFetched({ withdrawBalance: 500 }));
jest.mock('@/platform/core/profile/money', () => ({
  ...jest.requireActual('@/platform/core/profile/money'),
  refreshMoney: async () => {},
}));

let mockReturnToScreen = () => {};
jest.mock('@react-navigation/native', () => ({
  useFocusEffect: (onFocus: () => void) => {
    mockReturnToScreen = onFocus;
  },
}));

/** One function per call of the server, in the order of the calls. It responds with UPI IDs of the given status. */
const mockResponses: ((status: number, handles?: string[]) => void)[] = [];
jest.mock('./calls', () => ({
  getWithdrawalDetailList: () =>
    new Promise((resolve) => {
      mockResponses.push((status, handles = ['asha@ybl']) => {
        const upiIds = handles.map((upiHandle) => ({ upiHandle, status }));
        resolve({ accounts: { enableUPI: true, bankAccounts: [], upiIds } });
      });
    }),
}));

const { COMPLETED: VERIFIED, PENDING: IN_REVIEW } = KYC_STATUS_CODE;

const wrapper = ({ children }: { children: ReactNode }) => createElement(Provider, { store, children });
const options = { requested: '500', isLocked: false, onLoaded() {} };
beforeEach(() => mockResponses.splice(0));

test('money can only be sent to an account that is verified according to the latest response', async () => {
  const { result } = await renderHook(() => useWithdrawForm(options), { wrapper });
  await act(async () => mockResponses[0]?.(VERIFIED));
  expect(result.current).toMatchObject({ amount: '500', error: '', isReady: true });
  await act(async () => {
    void result.current.reload();
    void result.current.reload();
  });
  // The second reload responds before the first.
  await act(async () => mockResponses[2]?.(IN_REVIEW));
  await act(async () => mockResponses[1]?.(VERIFIED));
  expect(result.current).toMatchObject({ destination: { entry: { status: IN_REVIEW } }, isReady: false });
});

test('a link to the open screen replaces the amount', async () => {
  const { result, rerender } = await renderHook(useWithdrawForm, { wrapper, initialProps: options });
  await act(async () => mockResponses[0]?.(VERIFIED));
  act(() => result.current.changeAmount('300'));
  expect(result.current.amount).toBe('300');
  rerender({ ...options, requested: '400' });
  expect(result.current.amount).toBe('400');
});

test('a new account is selected, unless the player has tapped another one since adding it', async () => {
  const { result } = await renderHook(() => useWithdrawForm(options), { wrapper });
  const reload = async (handles: string[]) => {
    await act(async () => void result.current.reload());
    await act(async () => mockResponses.at(-1)?.(VERIFIED, handles));
    return result.current.destination?.entry;
  };
  await act(async () => mockResponses[0]?.(VERIFIED, ['one@ybl', 'two@ybl']));
  const tapFirst = () => {
    const upi = { upiHandle: 'one@ybl', status: VERIFIED };
    act(() => result.current.chooseDestination({ method: 'upi', entry: upi }));
  };
  tapFirst();
  // The player comes back from the form for a new account.
  mockReturnToScreen();
  expect(await reload(['one@ybl', 'two@ybl', 'three@ybl'])).toMatchObject({ upiHandle: 'three@ybl' });
  tapFirst();
  expect(await reload(['one@ybl', 'two@ybl', 'three@ybl', 'four@ybl'])).toMatchObject({ upiHandle: 'one@ybl' });
});

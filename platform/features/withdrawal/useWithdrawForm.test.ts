import { configureStore } from '@reduxjs/toolkit';
import { act, renderHook } from '@testing-library/react-native';
import { createElement, type ReactNode } from 'react';
import { Provider } from 'react-redux';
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

/** Each call responds with an account of the given status. */
const mockResponses: ((status: number) => void)[] = [];
jest.mock('./calls', () => ({
  getWithdrawalDetailList: () =>
    new Promise((resolve) => {
      mockResponses.push((status) =>
        resolve({ accounts: { enableUPI: true, bankAccounts: [], upiIds: [{ upiHandle: 'asha@ybl', status }] } }),
      );
    }),
}));

test('money can only be sent to an account that is verified according to the latest response', async () => {
  const wrapper = ({ children }: { children: ReactNode }) => createElement(Provider, { store, children });
  const options = { search: '?amount=500', isFixed: false, onLoaded() {} };
  const { result } = await renderHook(() => useWithdrawForm(options), { wrapper });
  await act(async () => mockResponses[0]?.(4));
  expect(result.current).toMatchObject({ amount: '500', error: '', isReady: true });
  await act(async () => {
    void result.current.reload();
    void result.current.reload();
  });
  await act(async () => mockResponses[2]?.(2));
  await act(async () => mockResponses[1]?.(4));
  expect(result.current).toMatchObject({ destination: { entry: { status: 2 } }, isReady: false });
});

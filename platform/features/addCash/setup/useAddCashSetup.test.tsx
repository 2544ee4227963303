import { configureStore } from '@reduxjs/toolkit';
import { act, renderHook } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { http } from '@/platform/core/http/http';
import { setAddCashExpData } from '@/platform/core/profile/profileActions';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { platformReducers } from '@/platform/root/platformReducers';
import { useAddCashSetup } from './useAddCashSetup';

const ok = { success: true };
const paytm = { id: 'w', wallet: 'PAYTM', linked: true };
const configWithPaytm = { status: ok, data: { savedMethods: { wallets: { list: [paytm] } } } };
const serviceBusy = { status: ok, data: { status: { statusCode: 503 } } };

const store = configureStore({
  reducer: platformReducers,
  middleware: (defaults) => defaults({ serializableCheck: false }),
});
TorvexPlatform.setStoreInstance(store);
// Add cash would otherwise wait for the experiment's data.
store.dispatch(setAddCashExpData());

const MAX_AMOUNT = 500;

async function loadedSetup(): Promise<{ current: ReturnType<typeof useAddCashSetup> }> {
  const responses = { getAddCashOffer: configWithPaytm, 'config/fetch': { paymentModesPosition: [] } };
  jest.spyOn(http, 'request').mockImplementation(async ({ url = '' }) => ({
    status: 200,
    data: Object.entries(responses).find(([path]) => url.endsWith(path))?.[1] ?? {},
  }));
  const { result } = renderHook(() => useAddCashSetup({}, MAX_AMOUNT), {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  await act(() => result.current.load());
  return result;
}
const respondWith = (data: object) => jest.spyOn(http, 'request').mockResolvedValue({ status: 200, data });

test('a saved wallet disappears only if a new configuration lacks it, not if the service is busy', async () => {
  const result = await loadedSetup();
  for (const [reply, walletCount] of [
    [serviceBusy, 1],
    [{ status: ok, data: { minAddCash: 25 } }, 0],
  ] as const) {
    respondWith(reply);
    await act(() => result.current.refresh());
    expect(result.current.setup?.wallets).toHaveLength(walletCount);
  }
});

test.each([
  ['linked', paytm, true],
  ['not linked', { ...paytm, linked: false }, false],
  ['linked but lacks its name', { linked: true }, false],
])('refreshing a wallet that is %s', async (_state, wallet, isLinked) => {
  const result = await loadedSetup();
  respondWith({ status: ok, data: { data: wallet } });
  await act(async () => expect(await result.current.refreshWallet('w')).toBe(isLinked));
});

test('a second tap before the limits have loaded does not ask for KYC twice', async () => {
  const result = await loadedSetup();
  const limits = { kyc: { kycRequired: true, total: 100, max: 0 } };
  respondWith({ status: ok, data: limits });
  await act(() => result.current.refresh());
  const taps = [result.current.limitsFor(100), result.current.limitsFor(100)];
  await act(async () => expect(await Promise.all(taps)).toEqual([undefined, expect.objectContaining(limits)]));
});

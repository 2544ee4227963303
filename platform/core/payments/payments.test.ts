import { configureStore } from '@reduxjs/toolkit';
import { platformReducers } from '@/platform/root/platformReducers';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import { startSessionSucceed } from '../session/authActions';
import { juspayEventListener } from './juspayEventListener';
import { PaymentProvider, type PaymentRequest } from './PaymentProvider';
import { getInitiatePayload } from './paymentRequests';

const mockSdk = { isReady: false, sent: [] as string[], emit: (_event: string) => {} };
const mockSend = (text: string) => {
  const { payload } = JSON.parse(text) as PaymentRequest;
  mockSdk.sent.push([payload.action, payload.customerId ?? payload.amount].filter(Boolean).join(' '));
};
jest.mock('@/device/paymentSdk', () => ({
  paymentSdk: {
    isNull: () => false,
    isInitialised: async () => mockSdk.isReady,
    initiate: (text: string) => mockSend(text),
    process: (text: string) => mockSend(text),
    terminate: () => mockSdk.sent.push('terminate'),
    onEvent(listener: (event: string) => void) {
      mockSdk.emit = listener;
      return () => {};
    },
  },
}));

const paymentOf50: PaymentRequest = {
  requestId: '1',
  service: 'in.juspay.hyperapi',
  payload: { action: 'pay', amount: 50 },
};
const store = configureStore({ reducer: platformReducers });
const signIn = (loggedInUserId: number) =>
  store.dispatch(startSessionSucceed({ data: { loggedInUserId, sid: `s${loggedInUserId}` } }));
const flushPromises = () => jest.advanceTimersByTimeAsync(0);

beforeEach(() => {
  jest.useFakeTimers();
  TorvexPlatform.setStoreInstance(store);
  PaymentProvider.terminate();
  Object.assign(mockSdk, { isReady: false, sent: [] });
});

test('a payment waits five seconds for the SDK, then fails with a message', async () => {
  await PaymentProvider.initiate(getInitiatePayload(7));
  const onResult = jest.fn();
  void PaymentProvider.process(paymentOf50).then(onResult);
  await jest.advanceTimersByTimeAsync(4_999);
  expect(onResult).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  expect(onResult).toHaveBeenCalledWith({ success: false, errorMessage: 'Failed to initiate payment' });
  // The start itself, and one attempt per second, from 0 to 5.
  expect(mockSdk.sent).toEqual(Array(7).fill('initiate 7'));
});

test('a payment is sent as soon as the SDK is ready, and only once', async () => {
  const started = PaymentProvider.process(paymentOf50);
  await jest.advanceTimersByTimeAsync(1_500);
  mockSdk.isReady = true;
  await jest.advanceTimersByTimeAsync(60_000);
  expect(await started).toEqual({ success: true });
  expect(mockSdk.sent).toEqual(['pay 50']);
});

test('a payment of the previous user is not sent after another login', async () => {
  await PaymentProvider.initiate(getInitiatePayload(7));
  const paymentOfUser7 = PaymentProvider.process(paymentOf50);
  await flushPromises();
  PaymentProvider.terminate();
  await PaymentProvider.initiate(getInitiatePayload(8));
  mockSdk.isReady = true;
  await jest.advanceTimersByTimeAsync(1_000);
  expect(await paymentOfUser7).toMatchObject({ success: false });
  expect(mockSdk.sent.at(-1)).toBe('initiate 8');
  expect(mockSdk.sent).not.toContain('pay 50');
});

test('a failed SDK start is retried five times per login, for the current user', async () => {
  juspayEventListener();
  const reportFailedStart = async () => {
    mockSdk.emit(JSON.stringify({ event: 'initiate_result', error: true }));
    await flushPromises();
  };
  for (const user of [7, 8]) {
    signIn(user);
    mockSdk.sent = [];
    for (let time = 0; time < 8; time++) await reportFailedStart();
    expect(mockSdk.sent).toEqual(Array(5).fill(`initiate ${user}`));
  }
});

test('once started, the SDK is asked for the payment apps, which are put in the store', async () => {
  juspayEventListener();
  mockSdk.isReady = true;
  // An unreadable event must not stop the listener.
  mockSdk.emit('not JSON');
  mockSdk.emit(JSON.stringify({ event: 'initiate_result' }));
  await flushPromises();
  // With `getAvailableApps`, this action only lists the apps and pays nothing.
  expect(mockSdk.sent).toEqual(['upiTxn']);
  mockSdk.emit(JSON.stringify({ event: 'process_result', payload: { availableApps: [{ packageName: 'a.b' }] } }));
  // The result of a payment lists no apps, and must not clear the store.
  mockSdk.emit(JSON.stringify({ event: 'process_result', payload: {} }));
  expect(store.getState().paymentStore.installedPackages).toEqual(['a.b']);
});

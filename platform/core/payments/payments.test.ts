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

const payment: PaymentRequest = {
  requestId: '1',
  service: 'in.juspay.hyperapi',
  payload: { action: 'pay', amount: 50 },
};
const store = configureStore({ reducer: platformReducers });
const signIn = (loggedInUserId: number) =>
  store.dispatch(startSessionSucceed({ data: { loggedInUserId, sid: `s${loggedInUserId}` } }));
const settle = () => jest.advanceTimersByTimeAsync(0);

beforeEach(() => {
  jest.useFakeTimers();
  TorvexPlatform.setStoreInstance(store);
  PaymentProvider.terminate();
  Object.assign(mockSdk, { isReady: false, sent: [] });
});

test('a payment waits five seconds for the SDK, then fails with a message', async () => {
  await PaymentProvider.initiate(getInitiatePayload(7));
  const ended = jest.fn();
  void PaymentProvider.process(payment).then(ended);
  await jest.advanceTimersByTimeAsync(4_999);
  expect(ended).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  expect(ended).toHaveBeenCalledWith({ success: false, errorMessage: 'Failed to initiate payment' });
  expect(mockSdk.sent).toEqual(Array(7).fill('initiate 7'));
});

test('a payment is sent as soon as the SDK is ready, and only once', async () => {
  const started = PaymentProvider.process(payment);
  await jest.advanceTimersByTimeAsync(1_500);
  mockSdk.isReady = true;
  await jest.advanceTimersByTimeAsync(60_000);
  expect(await started).toEqual({ success: true });
  expect(mockSdk.sent).toEqual(['pay 50']);
});

test('a payment of the previous user is not sent after another login', async () => {
  await PaymentProvider.initiate(getInitiatePayload(7));
  const left = PaymentProvider.process(payment);
  await settle();
  PaymentProvider.terminate();
  await PaymentProvider.initiate(getInitiatePayload(8));
  mockSdk.isReady = true;
  await jest.advanceTimersByTimeAsync(1_000);
  expect(await left).toMatchObject({ success: false });
  expect(mockSdk.sent.at(-1)).toBe('initiate 8');
  expect(mockSdk.sent).not.toContain('pay 50');
});

test('a failed SDK start is retried five times per login, for the current user', async () => {
  juspayEventListener();
  const fail = async () => {
    mockSdk.emit(JSON.stringify({ event: 'initiate_result', error: true }));
    await settle();
  };
  for (const user of [7, 8]) {
    signIn(user);
    mockSdk.sent = [];
    for (let time = 0; time < 8; time++) await fail();
    expect(mockSdk.sent).toEqual(Array(5).fill(`initiate ${user}`));
  }
});

test('once started, the SDK is asked for the payment apps, which are put in the store', async () => {
  juspayEventListener();
  mockSdk.isReady = true;
  mockSdk.emit('not JSON');
  mockSdk.emit(JSON.stringify({ event: 'initiate_result' }));
  await settle();
  expect(mockSdk.sent).toEqual(['upiTxn']);
  mockSdk.emit(JSON.stringify({ event: 'process_result', payload: { availableApps: [{ packageName: 'a.b' }] } }));
  mockSdk.emit(JSON.stringify({ event: 'process_result', payload: {} }));
  expect(store.getState().paymentStore.installedPackages).toEqual(['a.b']);
});

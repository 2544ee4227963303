import { act, fireEvent, render } from '@testing-library/react-native';
import { PaymentPage } from './PaymentPage';
import { paymentSdk } from './paymentSdk';

const ORDER = { orderId: 'o1', clientAuthToken: 'key' };
const payRequest = JSON.stringify({ payload: { action: 'upiTxn', ...ORDER } });

test("without the native SDK, payments use the server's own page", async () => {
  const requests: unknown[] = [];
  /** The server's responses by path. Status "NEW" means that the order has not been paid. */
  const responses: Record<string, object> = {
    '': { event: 'initiate_result', error: false },
    '/close': { event: 'process_result', error: true, payload: { status: 'NEW' } },
  };
  global.fetch = (async (url: string, { body }: { body: string }) => {
    const path = url.replace('https://api.test/payment-sdk', '');
    requests.push([path, JSON.parse(body)]);
    return { ok: true, json: async () => responses[path] };
  }) as never;
  const events: { event: string }[] = [];
  paymentSdk.onEvent((event) => events.push(JSON.parse(event)));
  const newEvents = () => events.splice(0).map(({ event }) => event);
  const view = render(<PaymentPage />);
  const page = () => view.UNSAFE_getByType('WebView' as never).props;
  const settle = () => act(() => new Promise(setImmediate));

  paymentSdk.createHyperServices();
  paymentSdk.initiate('{}');
  await settle();
  expect(await paymentSdk.isInitialised()).toBe(true);

  act(() => paymentSdk.process(payRequest));
  expect(page().source.uri).toBe('https://api.test/payment-sdk/page');
  expect(page().injectedJavaScript).toContain(JSON.stringify({ payment: { action: 'upiTxn', ...ORDER } }));
  act(() => page().onLoad());
  const charged = { event: 'process_result', payload: { status: 'CHARGED' } };
  act(() => page().onMessage({ nativeEvent: { data: JSON.stringify({ paymentEnded: charged }) } }));
  expect(newEvents()).toEqual(['initiate_result', 'show_loader', 'hide_loader', 'process_result']);
  expect(view.toJSON()).toBeNull();

  // An urgent message appears above the payment page, and its button closes the page.
  act(() => paymentSdk.process(payRequest));
  act(() => paymentSdk.showUrgentMessage('Your round has begun', 'Play'));
  fireEvent.press(view.getByRole('button', { name: 'Play' }));
  await settle();
  expect(newEvents()).toEqual(['show_loader', 'process_result']);

  // The back key closes the page too, but only after asking the server for the payment's result.
  act(() => paymentSdk.process(payRequest));
  expect(paymentSdk.onBackPressed()).toBe(true);
  await settle();
  expect(requests.at(-1)).toEqual(['/close', ORDER]);
  expect(newEvents()).toEqual(['show_loader', 'process_result']);
  expect(view.toJSON()).toBeNull();
});

test('on a slow connection, the service starts, the page has time to load, and a lost request ends no payment', async () => {
  jest.useFakeTimers();
  let responseMs = 100_000;
  const response = { ok: true, json: async () => ({ event: 'initiate_result', error: false }) };
  global.fetch = ((_url: string, { signal }: { signal: AbortSignal }) =>
    new Promise((resolve, reject) => {
      setTimeout(() => resolve(response), responseMs);
      signal.addEventListener('abort', reject);
    })) as never;
  paymentSdk.createHyperServices();
  paymentSdk.initiate('lost');
  responseMs = 20_000;
  paymentSdk.initiate('{}');
  await jest.advanceTimersByTimeAsync(responseMs);
  expect(await paymentSdk.isInitialised()).toBe(true);

  const onEvent = jest.fn();
  paymentSdk.onEvent(onEvent);
  responseMs = 100_000;
  paymentSdk.process(JSON.stringify({ payload: { getAvailableApps: true } }));
  await jest.advanceTimersByTimeAsync(responseMs);
  expect(onEvent).not.toHaveBeenCalled();
  expect(await paymentSdk.isInitialised()).toBe(true);

  paymentSdk.process(payRequest);
  await jest.advanceTimersByTimeAsync(20_000);
  expect(onEvent.mock.calls).toEqual([[JSON.stringify({ event: 'show_loader' })]]);
});

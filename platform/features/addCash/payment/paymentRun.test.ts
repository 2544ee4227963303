import { IDLE, isPaymentStarted, nextRun, type Payment, type PaymentRun, type PaymentUpdate } from './paymentRun';
import { type SdkEvent, sdkResultOf } from './sdkResult';

const payment = { isDeltaAmountFlow: false } as Payment;
const pressed: PaymentUpdate = { type: 'pressed', payment };
const handedOver: PaymentUpdate = { type: 'handedOver', orderId: 'A1' };
const orderDetails = { orderId: 'A1', status: 'PAID' };
const failed: PaymentUpdate = { type: 'failed', isPending: false, message: 'No.' };

const CHARGE_UNCONFIRMED: PaymentUpdate = { type: 'chargeUnconfirmed' };
const CHARGED: PaymentUpdate = { type: 'charged' };
const CLOSED: PaymentUpdate = { type: 'closed' };

const runAfter = (...updates: PaymentUpdate[]): PaymentRun => updates.reduce(nextRun, IDLE);

test.each<[situation: string, state: PaymentRun['state'], showsSpinner: boolean, updates: PaymentUpdate[]]>([
  ['the pay button pressed', 'ordering', true, [pressed]],
  ['the screen closed while the order is being created', 'idle', false, [pressed, CLOSED]],
  ['an order created after the screen was closed', 'idle', false, [pressed, CLOSED, handedOver]],
  ['a refused order', 'refused', false, [pressed, { type: 'refused', message: 'No.' }]],
  ['a card that can be stored as a token', 'choosingCardStorage', true, [pressed, { type: 'cardStorageAsked' }]],
  ['a bank page that is loading', 'paying', true, [pressed, handedOver, { type: 'pageLoading' }]],
  ['an open bank page', 'paying', false, [pressed, handedOver, { type: 'pageOpened' }]],
  ['the screen closed while the bank page is loading', 'paying', true, [pressed, handedOver, CLOSED]],
  ['an SDK result other than a charge', 'checking', true, [pressed, handedOver, CHARGE_UNCONFIRMED]],
  [
    'the screen closed while the server is asked about the result',
    'checking',
    true,
    [pressed, handedOver, CHARGE_UNCONFIRMED, CLOSED],
  ],
  ['a charge that the server has confirmed', 'charged', true, [pressed, handedOver, CHARGE_UNCONFIRMED, CHARGED]],
  ['a receipt', 'paid', false, [pressed, handedOver, CHARGED, { type: 'receiptLoaded', orderDetails }]],
  ['a failure reported after the charge', 'charged', true, [pressed, handedOver, CHARGED, failed]],
  ['a charge reported after the failure', 'charged', true, [pressed, handedOver, failed, CHARGED]],
  [
    'a charge reported after the player has seen the failure',
    'idle',
    false,
    [pressed, handedOver, failed, CLOSED, CHARGED],
  ],
  ['a failure that the player has seen', 'idle', false, [pressed, handedOver, failed, CLOSED]],
  ['another attempt', 'ordering', true, [pressed, handedOver, failed, pressed]],
])('%s: the payment is %s', (_situation, state, showsSpinner, updates) => {
  const run = runAfter(...updates);
  expect(run.state).toBe(state);
  expect(isPaymentStarted(run)).toBe(showsSpinner);
});

test('a second press creates no second order while the first payment is running', () => {
  const secondPress: PaymentUpdate = { type: 'pressed', payment: { ...payment } };
  for (const updates of [[], [handedOver], [handedOver, { type: 'pageOpened' }], [handedOver, CHARGED]]) {
    const run = runAfter(pressed, ...(updates as PaymentUpdate[]));
    expect(nextRun(run, secondPress)).toBe(run);
  }
});

const resultEvent = (status?: string): SdkEvent => ({ event: 'process_result', payload: { status, orderId: 'A1' } });

// `paymentStatus` is the name in analytics, which differs from the SDK's for some results.
test.each<[SdkEvent, object]>([
  [resultEvent('CHARGED'), { outcome: 'charged' }],
  [resultEvent('PENDING_VBV'), { paymentStatus: 'PENDING_VBV', message: 'paymentPendingMsg' }],
  [
    resultEvent('AUTHORIZATION_FAILED'),
    { paymentStatus: 'AUTHENTICATION_FAILED', message: 'paymentAuthorizationFailMsg' },
  ],
  [
    resultEvent('AUTHENTICATION_FAILED'),
    { paymentStatus: 'Unable to use selected payment method', message: 'paymentFailMsg' },
  ],
  [resultEvent('NEW'), { paymentStatus: 'NEW', message: 'paymentFailMsg' }],
  [resultEvent(), { outcome: 'unclear' }],
  [{ event: 'process_result', error: true }, { outcome: 'unclear' }],
  // Only `process_result` reports the result of a payment.
  [{ event: 'payment_error', error: true, payload: { status: 'CHARGED' } }, { outcome: 'unclear' }],
])('reads the result of a payment from the SDK event %j', (event, expected) => {
  expect(sdkResultOf(event)).toMatchObject(expected);
});

import { IDLE, isPaymentStarted, nextRun, type Payment, type PaymentRun, type PaymentUpdate } from './paymentRun';
import { type SdkEvent, sdkResultOf } from './sdkResult';

const payment = { isDeltaAmountFlow: false } as Payment;
const pressed: PaymentUpdate = { type: 'pressed', payment };
const handedOver: PaymentUpdate = { type: 'handedOver', orderId: 'A1' };
const orderDetails = { orderId: 'A1', status: 'PAID' };
const failed: PaymentUpdate = { type: 'failed', isPending: false, message: 'No.' };

const after = (...updates: PaymentUpdate[]): PaymentRun => updates.reduce(nextRun, IDLE);

test.each<[story: string, state: PaymentRun['state'], isBusy: boolean, updates: PaymentUpdate[]]>([
  ['the pay button pressed', 'ordering', true, [pressed]],
  ['the screen closed while the order is being created', 'idle', false, [pressed, { type: 'left' }]],
  ['an order created after the screen was closed', 'idle', false, [pressed, { type: 'left' }, handedOver]],
  ['a refused order', 'refused', false, [pressed, { type: 'refused', message: 'No.' }]],
  ['a new card', 'asking', true, [pressed, { type: 'askedHowToKeepCard' }]],
  ['a bank page that is loading', 'paying', true, [pressed, handedOver, { type: 'pageLoads' }]],
  ['an open bank page', 'paying', false, [pressed, handedOver, { type: 'pageOpened' }]],
  ['the screen closed while the bank page is loading', 'paying', true, [pressed, handedOver, { type: 'left' }]],
  ['a lost response from the SDK', 'checking', true, [pressed, handedOver, { type: 'answerLost' }]],
  [
    'the screen closed after a lost response',
    'checking',
    true,
    [pressed, handedOver, { type: 'answerLost' }, { type: 'left' }],
  ],
  [
    'a charge found after the response was lost',
    'charged',
    true,
    [pressed, handedOver, { type: 'answerLost' }, { type: 'charged' }],
  ],
  ['a receipt', 'paid', false, [pressed, handedOver, { type: 'charged' }, { type: 'receiptLoaded', orderDetails }]],
  ['a failure reported after the charge', 'charged', true, [pressed, handedOver, { type: 'charged' }, failed]],
  ['a charge reported after the failure', 'charged', true, [pressed, handedOver, failed, { type: 'charged' }]],
  [
    'a charge reported after the player has seen the failure',
    'idle',
    false,
    [pressed, handedOver, failed, { type: 'left' }, { type: 'charged' }],
  ],
  ['a failure that the player has seen', 'idle', false, [pressed, handedOver, failed, { type: 'left' }]],
  ['another attempt', 'ordering', true, [pressed, handedOver, failed, pressed]],
])('%s: the payment is %s', (_story, state, isBusy, updates) => {
  const run = after(...updates);
  expect(run.state).toBe(state);
  expect(isPaymentStarted(run)).toBe(isBusy);
});

test('a second press creates no second order, whatever state the first payment is in', () => {
  const other: PaymentUpdate = { type: 'pressed', payment: { ...payment } };
  for (const updates of [[], [handedOver], [handedOver, { type: 'pageOpened' }], [handedOver, { type: 'charged' }]]) {
    const run = after(pressed, ...(updates as PaymentUpdate[]));
    expect(nextRun(run, other)).toBe(run);
  }
});

const result = (status?: string): SdkEvent => ({ event: 'process_result', payload: { status, orderId: 'A1' } });
test.each<[SdkEvent, object]>([
  [result('CHARGED'), { outcome: 'charged' }],
  [result('PENDING_VBV'), { paymentStatus: 'PENDING_VBV', message: 'paymentPendingMsg' }],
  [result('AUTHORIZATION_FAILED'), { paymentStatus: 'AUTHENTICATION_FAILED', message: 'paymentAuthorizationFailMsg' }],
  [
    result('AUTHENTICATION_FAILED'),
    { paymentStatus: 'Unable to use selected payment method', message: 'paymentFailMsg' },
  ],
  [result('NEW'), { paymentStatus: 'NEW', message: 'paymentFailMsg' }],
  [result(), { outcome: 'unclear' }],
  [{ event: 'process_result', error: true }, { outcome: 'unclear' }],
  [{ event: 'payment_error', error: true, payload: { status: 'CHARGED' } }, { outcome: 'unclear' }],
])('the result of the SDK event %j', (event, expected) => {
  expect(sdkResultOf(event)).toMatchObject(expected);
});

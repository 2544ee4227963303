import { paymentEndOf, type SdkEvent } from './paymentEnd';
import { IDLE, isPaymentStarted, nextRun, type Payment, type PaymentNews, type PaymentRun } from './paymentRun';

const payment = { isDeltaAmountFlow: false } as Payment;
const pressed: PaymentNews = { news: 'pressed', payment };
const handedOver: PaymentNews = { news: 'handedOver', orderId: 'A1' };
const orderDetails = { orderId: 'A1', status: 'PAID' };
const failed: PaymentNews = { news: 'failed', isPending: false, message: 'No.' };

const after = (...news: PaymentNews[]): PaymentRun => news.reduce(nextRun, IDLE);

test.each<[story: string, state: PaymentRun['state'], isBusy: boolean, news: PaymentNews[]]>([
  ['a press', 'ordering', true, [pressed]],
  ['back while the order is on its way', 'idle', false, [pressed, { news: 'left' }]],
  ['an order that comes after that', 'idle', false, [pressed, { news: 'left' }, handedOver]],
  ['a refused order', 'refused', false, [pressed, { news: 'refused', message: 'No.' }]],
  ['a new card', 'asking', true, [pressed, { news: 'askedHowToKeepCard' }]],
  ['a bank page that opens', 'paying', true, [pressed, handedOver, { news: 'pageLoads' }]],
  ['an open bank page', 'paying', false, [pressed, handedOver, { news: 'pageOpened' }]],
  ['a screen that closes over the bank page', 'paying', true, [pressed, handedOver, { news: 'left' }]],
  ['a lost answer', 'checking', true, [pressed, handedOver, { news: 'answerLost' }]],
  [
    'a charge that nobody had told',
    'charged',
    true,
    [pressed, handedOver, { news: 'answerLost' }, { news: 'charged' }],
  ],
  ['a receipt', 'paid', false, [pressed, handedOver, { news: 'charged' }, { news: 'receiptCame', orderDetails }]],
  ['a failure after the charge', 'charged', true, [pressed, handedOver, { news: 'charged' }, failed]],
  ['a charge after the failure', 'charged', true, [pressed, handedOver, failed, { news: 'charged' }]],
  [
    'a charge after the failure was read',
    'idle',
    false,
    [pressed, handedOver, failed, { news: 'left' }, { news: 'charged' }],
  ],
  ['a failure that was read', 'idle', false, [pressed, handedOver, failed, { news: 'left' }]],
  ['another try', 'ordering', true, [pressed, handedOver, failed, pressed]],
])('%s: the payment is %s', (_story, state, isBusy, news) => {
  const run = after(...news);
  expect(run.state).toBe(state);
  expect(isPaymentStarted(run)).toBe(isBusy);
});

test('a second press makes no second order, whatever the first has come to', () => {
  const other: PaymentNews = { news: 'pressed', payment: { ...payment } };
  for (const news of [[], [handedOver], [handedOver, { news: 'pageOpened' }], [handedOver, { news: 'charged' }]]) {
    const run = after(pressed, ...(news as PaymentNews[]));
    expect(nextRun(run, other)).toBe(run);
  }
});

const result = (status?: string): SdkEvent => ({ event: 'process_result', payload: { status, orderId: 'A1' } });
test.each<[SdkEvent, object]>([
  [result('CHARGED'), { end: 'charged' }],
  [result('PENDING_VBV'), { paymentStatus: 'PENDING_VBV', message: 'paymentPendingMsg' }],
  [result('AUTHORIZATION_FAILED'), { paymentStatus: 'AUTHENTICATION_FAILED', message: 'paymentAuthorizationFailMsg' }],
  [
    result('AUTHENTICATION_FAILED'),
    { paymentStatus: 'Unable to use selected payment method', message: 'paymentFailMsg' },
  ],
  [result('NEW'), { paymentStatus: 'NEW', message: 'paymentFailMsg' }],
  [result(), { end: 'unclear' }],
  [{ event: 'process_result', error: true }, { end: 'unclear' }],
  [{ event: 'payment_error', error: true, payload: { status: 'CHARGED' } }, { end: 'unclear' }],
])('the payment service says %j', (event, end) => {
  expect(paymentEndOf(event)).toMatchObject(end);
});

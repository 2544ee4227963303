import { act, renderHook } from '@testing-library/react-native';
import type { Payment, PaymentRun } from '../payment/paymentRun';
import { useAfterPayment } from './useAfterPayment';

const payment = { flow: 'gst', facts: { amount: '130' } } as unknown as Payment;
const RECEIPT = { state: 'paid', payment, orderDetails: { orderId: 'A1' } } as PaymentRun;
const PENDING: PaymentRun = { state: 'failed', payment, orderId: 'A1', message: '', isPending: true };

test.each([
  ['in time', [RECEIPT], 1],
  ['late', [PENDING, RECEIPT], 0],
])('money that comes %s for a battle: it begins by itself only when the player waits for it', (_when, runs, begun) => {
  jest.useFakeTimers();
  const successCallback = jest.fn();
  const entry = { delta_amount: 130, successCallback };
  const rest = { entry, navigation: {} as never, leave: () => {}, reload: () => {} };
  const hook = renderHook((run: PaymentRun) => useAfterPayment({ ...rest, run }), { initialProps: { state: 'idle' } });
  for (const run of runs) hook.rerender(run);
  act(() => jest.advanceTimersByTime(60_000));
  expect(successCallback).toHaveBeenCalledTimes(begun);
  act(() => hook.result.current.closeReceipt());
  expect(successCallback).toHaveBeenCalled();
});

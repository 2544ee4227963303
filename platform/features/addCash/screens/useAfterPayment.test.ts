import { act, renderHook } from '@testing-library/react-native';
import { AppState } from 'react-native';
import type { Payment, PaymentRun } from '../payment/paymentRun';
import { useAfterPayment } from './useAfterPayment';

const payment = { flow: 'gst', facts: { amount: '130' } } as unknown as Payment;
const RECEIPT = { state: 'paid', payment, orderDetails: { orderId: 'A1' } } as PaymentRun;
const PENDING: PaymentRun = { state: 'failed', payment, orderId: 'A1', message: '', isPending: true };

function open(isFocused = true) {
  const successCallback = jest.fn();
  const entry = { delta_amount: 130, successCallback };
  const dispatch = jest.fn();
  const navigation = { isFocused: () => isFocused, getState: () => ({ key: 'stack' }), dispatch };
  const rest = { entry, navigation: navigation as never, reload: () => {} };
  const hook = renderHook((run: PaymentRun) => useAfterPayment({ ...rest, run }), {
    initialProps: { state: 'idle' },
  });
  return { hook, successCallback, dispatch };
}

afterEach(() => {
  AppState.currentState = 'active';
});

test.each([
  ['in time', 'active', true, [RECEIPT], 1, 1],
  ['late', 'active', true, [PENDING, RECEIPT], 0, 0],
  ['when the phone was put away', 'background', true, [RECEIPT], 0, 1],
  ['when a link has opened another screen', 'active', false, [RECEIPT], 0, 0],
] as const)(
  'money comes %s for a battle: it begins only for a player who waits for it, and "Close" stakes nothing late',
  (_when, appState, isFocused, runs, begun, begunAtClose) => {
    jest.useFakeTimers();
    AppState.currentState = appState;
    const { hook, successCallback, dispatch } = open(isFocused);
    for (const run of runs) hook.rerender(run);
    act(() => jest.advanceTimersByTime(60_000));
    expect(successCallback).toHaveBeenCalledTimes(begun);
    if (begun) return;
    act(() => hook.result.current.closeReceipt());
    expect(successCallback).toHaveBeenCalledTimes(begunAtClose);
    // Also from under another screen: nobody comes back to a button that would pay once more.
    expect(dispatch).toHaveBeenCalledWith(expect.objectContaining({ type: 'POP', target: 'stack' }));
  },
);

test.each([
  [40, 1],
  [600, 0],
])('who is back %d s after the charge is taken into the game %d times; add cash closes', (seconds, begun) => {
  jest.useFakeTimers();
  AppState.currentState = 'background';
  const { hook, successCallback, dispatch } = open();
  hook.rerender(RECEIPT);
  act(() => jest.advanceTimersByTime(seconds * 1_000));
  expect(dispatch).not.toHaveBeenCalled();
  AppState.currentState = 'active';
  act(() => jest.advanceTimersByTime(4_000));
  expect(dispatch).toHaveBeenCalledTimes(1);
  expect(successCallback).toHaveBeenCalledTimes(begun);
});

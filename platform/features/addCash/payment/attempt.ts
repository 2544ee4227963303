import { useState } from 'react';
import { cancelLocationCheck, currentCheck } from '@/platform/features/location/passLocationGate';
import { closePayment, currentPayment } from './currentPayment';
import { canBeDropped, isPaymentStarted } from './paymentRun';

// An attempt to pay lasts from the press on a button until the payment SDK has the order. Players may change their mind
// meanwhile: by changing what they pay or how, going back, or opening another screen. That ends the attempt.

let resolveEnd: (ended: 'ended') => void;
let attemptEnd: Promise<'ended'>;
function createAttemptEnd() {
  attemptEnd = new Promise((resolve) => {
    resolveEnd = resolve;
  });
}
createAttemptEnd();

/** Resolves like the request, or to "ended" as soon as the attempt ends. */
export const unlessEnded = <Reply>(request: Promise<Reply>): Promise<Reply | 'ended'> =>
  Promise.race([request, attemptEnd]);

/**
 * Call this before every change by the player to what is paid or how. Returns false if the change must be ignored: the
 * payment SDK has the order and is opening its page, or the result is being checked.
 */
export function endAttempt(): boolean {
  const run = currentPayment.get();
  // For example, while the order is still being created.
  const isDroppable = canBeDropped(run);
  if (isPaymentStarted(run) && !isDroppable) return false;
  resolveEnd('ended');
  createAttemptEnd();
  // The check may also be that of a battle, which can start when add cash closes.
  if (currentCheck()?.source === 'deposit') cancelLocationCheck();
  if (isDroppable) closePayment();
  return true;
}

/** Called when the player goes back. An order being created then opens no payment page. */
export function leavePayment() {
  endAttempt();
  closePayment();
}

/**
 * Like `useState`, for what the player enters to pay with: a different value ends the attempt. `reset` is for the app,
 * which clears a CVV after its payment.
 */
export function usePaymentInput<Value>(initialValue: Value) {
  const [value, setValue] = useState(initialValue);
  const change = (next: Value) => {
    // `value` may be outdated: a busy phone may report two changes, such as a key and a backspace, before it renders.
    if (next === value || endAttempt()) setValue(next);
  };
  const reset = () => setValue(initialValue);
  return [value, change, reset] as const;
}

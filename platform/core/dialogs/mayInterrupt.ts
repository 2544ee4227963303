import { observable, useObservable } from '@/device/observable';

/**
 * What the player must not be interrupted in:
 * - match: a match, or the search for one
 * - payment: a deposit, from its start until the player has seen the outcome
 * - bank: the part of a payment in which the bank processes it. "payment" is active at the same time, so `mayInterrupt`
 *   only checks that one.
 * - receipt: the screen after a successful payment
 * - withdrawal: a withdrawal, until the player has seen the outcome
 */
export type Activity = 'match' | 'payment' | 'bank' | 'receipt' | 'withdrawal';

/** What is going on now. Promises are work that was passed to `withoutInterruption`, such as uploads. */
const activities = observable<readonly (Activity | Promise<unknown>)[]>([]);

const activitiesWithout = (ended: Activity | Promise<unknown>) =>
  activities.get().filter((activity) => activity !== ended);

/** Whether an update, a notice or a reload may interrupt the player now. */
export const mayInterrupt = ({ ignoring }: { ignoring?: Activity } = {}): boolean =>
  activities.get().every((activity) => activity === ignoring || activity === 'bank');

export const useMayInterrupt = (): boolean => useObservable(activities).length === 0;

/** Calls the listener whenever an activity starts or ends. Returns a function that unsubscribes. */
export const onActivityChange = activities.subscribe;

/** Calls the listener after each change, if interruptions are allowed then. */
export const onInterruptible = (listener: () => void) => onActivityChange(() => mayInterrupt() && listener());

export function blockInterruptions(activity: Activity, isActive: boolean) {
  if (isActive !== activities.get().includes(activity))
    activities.set(isActive ? [...activities.get(), activity] : activitiesWithout(activity));
}

/** Allows no interruption until the promise has settled. */
export async function withoutInterruption<Result>(work: Promise<Result>): Promise<Result> {
  activities.set([...activities.get(), work]);
  try {
    return await work;
  } finally {
    activities.set(activitiesWithout(work));
  }
}

/** A match and a payment at the bank continue without a session, and abandoning them would cost the player money. */
const isMatchOrBankActive = () => activities.get().some((activity) => activity === 'match' || activity === 'bank');

/** Runs the action now, or when the match and the payment at the bank have ended. Other activities don't delay it. */
export function afterMatchOrBank(action: () => void) {
  if (!isMatchOrBankActive()) return action();
  const stop = activities.subscribe(() => {
    if (isMatchOrBankActive()) return;
    stop();
    action();
  });
}

export function whenInterruptible(): Promise<void> {
  if (mayInterrupt()) return Promise.resolve();
  return new Promise((resolve) => {
    const stop = onInterruptible(() => {
      stop();
      resolve();
    });
  });
}

import { inBrowser } from './system';

// Several browser windows may show the app. These locks prevent two of them from following up the same payment.

/** A task that only one window may run at a time; for a payment, with the id of its order. */
type Task = `payment ${string}`;

/** The browser releases a lock when its window closes or reloads. Phones and old browsers have no locks. */
const locks = inBrowser ? navigator.locks : undefined;

/** Marks the task as running for the browser's other windows, until the returned function is called. */
export function beginTask(task: Task): () => void {
  let end = () => {};
  const ended = new Promise<void>((resolve) => {
    end = resolve;
  });
  void locks?.request(task, () => ended);
  return end;
}

/** Does the work, unless another window (or this one) is running the task. */
export async function runUnlessBusy(task: Task, work: () => Promise<void>) {
  if (locks) await locks.request(task, { ifAvailable: true }, (lock) => lock && work());
  else await work();
}

import { inBrowser } from './system';

/** A task that only one window of a browser may run at a time. */
type Task = `payment ${string}`;

/** The browser releases a lock when its window closes or reloads. Old browsers and phones have no locks. */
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

/** Does the work, unless a window is running the task. */
export async function runUnlessBusy(task: Task, work: () => Promise<void>) {
  if (locks) await locks.request(task, { ifAvailable: true }, (lock) => lock && work());
  else await work();
}

import { inBrowser } from './system';

/** What only one window of a browser is at. */
type Task = `payment ${string}`;

/** The browser frees a lock when its window closes or loads anew. Old browsers, and phones, have none. */
const locks = inBrowser ? navigator.locks : undefined;

/** The browser's other windows see that this one is at it, until the answered function is called. */
export function beginTask(task: Task): () => void {
  let end = () => {};
  const ended = new Promise<void>((resolve) => {
    end = resolve;
  });
  void locks?.request(task, () => ended);
  return end;
}

/** Does the work, unless a window is at the task now. */
export async function unlessBegun(task: Task, work: () => Promise<void>) {
  if (locks) await locks.request(task, { ifAvailable: true }, (lock) => lock && work());
  else await work();
}

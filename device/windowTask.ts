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

/** Whether a window is at it now. */
export async function isTaskRunning(task: Task): Promise<boolean> {
  const { held = [] } = (await locks?.query()) ?? {};
  return held.some(({ name }) => name === task);
}

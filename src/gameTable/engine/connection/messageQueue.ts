// The queue between the table's socket and the handlers of its messages.

const MAX_HOLD_MS = 1000;

const waiting: (() => void)[] = [];
const gestureLocks = new Set<symbol>();
let isDraining = false;

/**
 * Queues a task, which must not throw. The tasks run in order, as soon as no gesture delays them. React Native's
 * `InteractionManager` no longer waits for gestures on phones, and in browsers it waits until the page is idle.
 */
export function runAfterGestures(task: () => void) {
  waiting.push(task);
  scheduleDrain();
}

/**
 * Delays the tasks during a gesture, until the returned function is called or `longestMs` have passed. Currently only
 * tests use it.
 */
export function holdForGesture(longestMs = MAX_HOLD_MS): () => void {
  const lock = Symbol();
  gestureLocks.add(lock);
  const release = () => {
    clearTimeout(timer);
    if (gestureLocks.delete(lock)) scheduleDrain();
  };
  const timer = setTimeout(release, longestMs);
  return release;
}

function scheduleDrain() {
  if (isDraining) return;
  isDraining = true;
  void Promise.resolve().then(drain);
}

function drain() {
  while (gestureLocks.size === 0) {
    const task = waiting.shift();
    if (!task) break;
    task();
  }
  isDraining = false;
}

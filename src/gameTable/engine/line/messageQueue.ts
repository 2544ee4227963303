const LONGEST_HOLD_MS = 1000;

const waiting: (() => void)[] = [];
const locks = new Set<symbol>();
let isDraining = false;

/**
 * Runs the tasks one after another, in the order they came, once no gesture holds them back. They must not throw.
 * The toolkit's own queue would also wait for animations, and some of the table's never end.
 */
export function runAfterGestures(task: () => void) {
  waiting.push(task);
  drainSoon();
}

/**
 * Holds the tasks back while a finger drags something. Call the answer when it lifts;
 * a gesture that never reports its end lets go by itself.
 */
export function holdForGesture(longestMs = LONGEST_HOLD_MS): () => void {
  const lock = Symbol();
  locks.add(lock);
  const release = () => {
    clearTimeout(timer);
    if (locks.delete(lock)) drainSoon();
  };
  const timer = setTimeout(release, longestMs);
  return release;
}

function drainSoon() {
  if (isDraining) return;
  isDraining = true;
  void Promise.resolve().then(drain);
}

function drain() {
  while (locks.size === 0) {
    const task = waiting.shift();
    if (!task) break;
    task();
  }
  isDraining = false;
}

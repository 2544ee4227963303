import type { PerformanceStats as Stats } from './performance.types';

const listeners = new Set<Parameters<Stats['addListener']>[0]>();

/** Some browsers report how much memory the page uses. In others, nothing is reported. */
export const PerformanceStats: Stats = {
  start() {
    const { memory } = performance as { memory?: { usedJSHeapSize: number } };
    if (!memory) return;
    const stats = { usedRam: memory.usedJSHeapSize / 1_000_000 };
    setTimeout(() => {
      for (const listener of listeners) listener(stats);
    });
  },
  stop() {},
  addListener(listener) {
    listeners.add(listener);
    return { remove: () => void listeners.delete(listener) };
  },
};

import type { PerformanceStats as Stats } from './performance.types';

const listeners = new Set<Parameters<Stats['addListener']>[0]>();

/**
 * Reports the page's memory use once after each start. In browsers that don't measure it, listeners are never called.
 */
export const PerformanceStats: Stats = {
  start() {
    const { memory } = performance as { memory?: { usedJSHeapSize: number } };
    if (!memory) return;
    const measurement = { usedRam: memory.usedJSHeapSize / 1_000_000 };
    setTimeout(() => {
      for (const listener of listeners) listener(measurement);
    });
  },
  stop() {},
  addListener(listener) {
    listeners.add(listener);
    return { remove: () => void listeners.delete(listener) };
  },
};

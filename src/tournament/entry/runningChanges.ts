import { useSyncExternalStore } from 'react';
import { atLogout } from '@/platform';

const running = new Map<string, object>();
const listeners = new Set<() => void>();
const tell = () => {
  for (const listener of listeners) listener();
};
atLogout(() => {
  running.clear();
  tell();
});

/**
 * One join or leave at a time for each tournament, whichever button has begun it: it moves money. `work` is told how
 * to ask whether the player is still there.
 */
export async function runAlone(id: string, work: (isWanted: () => boolean) => Promise<void>) {
  if (running.has(id)) return;
  const run = {};
  const isWanted = () => running.get(id) === run;
  running.set(id, run);
  tell();
  try {
    await work(isWanted);
  } finally {
    if (isWanted()) running.delete(id);
    tell();
  }
}

const listen = (listener: () => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};

export const useIsChanging = (id: string): boolean => useSyncExternalStore(listen, () => running.has(id));

import { useSyncExternalStore } from 'react';
import { atLogout, watched } from '@/platform';

/** By the tournament's id. */
const running = watched<Readonly<Record<string, object | undefined>>>({});
atLogout(() => running.set({}));

/**
 * One join or leave at a time for each tournament, whichever button has begun it: it moves money. `work` is told how
 * to ask whether the player is still there.
 */
export async function runAlone(id: string, work: (isWanted: () => boolean) => Promise<void>) {
  if (running.get()[id]) return;
  const run = {};
  const isWanted = () => running.get()[id] === run;
  running.set({ ...running.get(), [id]: run });
  try {
    await work(isWanted);
  } finally {
    if (isWanted()) running.set({ ...running.get(), [id]: undefined });
  }
}

export const useIsChanging = (id: string): boolean =>
  useSyncExternalStore(running.subscribe, () => running.get()[id] !== undefined);

import { useSyncExternalStore } from 'react';
import { observable } from '@/device/observable';
import { atLogout } from '@/platform';

/** A join or leave, from the tap until its result is known. */
export interface Run {
  /** False once the player has left or started something else. */
  isWanted: () => boolean;
  /** The request has been sent. It may move money, so it can no longer be cancelled. */
  isSent: boolean;
  pressedAt: number;
}

/** Keyed by tournament id. */
const running = observable<Readonly<Record<string, Run | undefined>>>({});
atLogout(() => running.set({}));

/** Runs only one join or leave at a time per tournament, whichever button has started it, because money is involved. */
export async function runExclusively(id: string, work: (run: Run) => Promise<void>) {
  if (running.get()[id]) return;
  const run: Run = { isWanted: () => running.get()[id] === run, isSent: false, pressedAt: Date.now() };
  running.set({ ...running.get(), [id]: run });
  try {
    await work(run);
  } finally {
    if (run.isWanted()) running.set({ ...running.get(), [id]: undefined });
  }
}

/** Cancels the joins whose request has not been sent yet. */
export const cancelUnsentJoins = () =>
  running.set(Object.fromEntries(Object.entries(running.get()).filter(([, run]) => run?.isSent)));

export const useIsChanging = (id: string): boolean =>
  useSyncExternalStore(running.subscribe, () => running.get()[id] !== undefined);

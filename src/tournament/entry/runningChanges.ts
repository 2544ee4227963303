import { useSyncExternalStore } from 'react';
import { observable } from '@/device/observable';
import { atLogout } from '@/platform';

/** A player's attempt to join or leave a tournament, from the tap until its result is known. */
export interface Attempt {
  /**
   * False once the attempt is over, or was cancelled because the player opened another screen or game, or signed out.
   */
  isWanted: () => boolean;
  /** The request has been sent. It may move money, so it can no longer be cancelled. */
  isSent: boolean;
  pressedAt: number;
}

/** The current attempts, by tournament id. */
const running = observable<Readonly<Record<string, Attempt | undefined>>>({});
atLogout(() => running.set({}));

/** Runs `work` unless the tournament is already being joined or left: a second tap must not send a second request. */
export async function runExclusively(id: string, work: (attempt: Attempt) => Promise<void>) {
  if (running.get()[id]) return;
  const attempt: Attempt = { isWanted: () => running.get()[id] === attempt, isSent: false, pressedAt: Date.now() };
  running.set({ ...running.get(), [id]: attempt });
  try {
    await work(attempt);
  } finally {
    if (attempt.isWanted()) running.set({ ...running.get(), [id]: undefined });
  }
}

export const cancelUnsentJoins = () =>
  running.set(Object.fromEntries(Object.entries(running.get()).filter(([, attempt]) => attempt?.isSent)));

/** Whether the player is joining or leaving any tournament right now. */
export const isChangingTournament = (): boolean => Object.values(running.get()).some(Boolean);

/** Whether the player is joining or leaving this tournament right now. */
export const useIsChanging = (id: string): boolean =>
  useSyncExternalStore(running.subscribe, () => running.get()[id] !== undefined);

import { useSyncExternalStore } from 'react';
import { atLogout, reportError } from '@/platform';
import { ShowToast } from '@/src/core/ShowToast';
import { store } from '@/src/core/store';
import type { Entry, EntrySource } from './entrySteps';

let current: Entry | undefined;
const listeners = new Set<() => void>();

function change(next?: Entry) {
  current = next;
  for (const listener of listeners) listener();
}

/** Takes the player into a battle, or says why not. Until then no other tap counts, wherever it comes from. */
export async function enterBattle(battleId: number | string, from: EntrySource = {}) {
  const battle = store.getState().cashGame.battles[battleId];
  if (current || !battle) return;
  const entry: Entry = { battle, from, isWanted: () => current === entry };
  change(entry);
  const end = await findEnding(entry);
  if (!entry.isWanted()) return;
  // Nothing is held up any more, whatever comes now.
  change();
  end();
}

async function findEnding(entry: Entry) {
  try {
    // The first screen need not wait for all that an entry takes.
    const { findEnd } = await import('./entrySteps');
    return await findEnd(entry);
  } catch (error) {
    reportError(error, 'lobby');
    return () => ShowToast('Something went wrong. Please retry');
  }
}

/** The player has closed what the tap was made on, or has left. */
export function cancelEntry() {
  if (current) change();
}
atLogout(cancelEntry);

export const isEntering = () => current !== undefined;

const listen = (listener: () => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};

/** The battle that the player is on the way into: its button shows that, and nothing else may be touched meanwhile. */
export const useEnteredBattle = () => useSyncExternalStore(listen, () => current?.battle.battleID);

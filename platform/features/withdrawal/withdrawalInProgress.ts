import { useSyncExternalStore } from 'react';
import { atLogout } from '@/platform/core/session/atLogout';
import type { CreatedWithdrawal, Destination, WithdrawalOffer } from './withdrawalRecords';

/** What the player has chosen on the withdraw screen, as it stood when the next step opened. */
export interface ChosenWithdrawal {
  destination: Destination;
  /** As typed. */
  amount: string;
  /** In place of TDS. */
  offer?: WithdrawalOffer;
}

/**
 * The one withdrawal that is being made. The steps after the withdraw screen read it; none of them gets it handed over,
 * so that a step that was opened without it can tell.
 */
export type WithdrawalInProgress =
  | { state: 'none' }
  | { state: 'choosing'; chosen: ChosenWithdrawal }
  | { state: 'sending'; chosen: ChosenWithdrawal }
  | { state: 'created'; chosen: ChosenWithdrawal; result: CreatedWithdrawal }
  /** No answer has come: there may be a withdrawal or not. No other is made until the accounts have been loaded again. */
  | { state: 'unclear' };

let current: WithdrawalInProgress = { state: 'none' };
const listeners = new Set<() => void>();

export const withdrawalInProgress = () => current;

export function setWithdrawal(next: WithdrawalInProgress) {
  current = next;
  for (const listener of listeners) listener();
}
atLogout(() => setWithdrawal({ state: 'none' }));

const listen = (listener: () => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};
export const useWithdrawalInProgress = () => useSyncExternalStore(listen, withdrawalInProgress);

/** Not while a request runs, or nobody knows what has become of it: then nothing is begun. */
export function beginWithdrawal(chosen: ChosenWithdrawal): WithdrawalInProgress | undefined {
  if (current.state === 'sending' || current.state === 'unclear') return undefined;
  setWithdrawal({ state: 'choosing', chosen });
  return current;
}

export const chooseOffer = (offer: WithdrawalOffer) => {
  if (current.state === 'choosing') setWithdrawal({ state: 'choosing', chosen: { ...current.chosen, offer } });
};

/** An option may withdraw another amount than the one that was typed. */
export const chooseAmount = (amount: number) => {
  if (current.state !== 'choosing') return;
  const { destination } = current.chosen;
  setWithdrawal({ state: 'choosing', chosen: { destination, amount: String(amount) } });
};

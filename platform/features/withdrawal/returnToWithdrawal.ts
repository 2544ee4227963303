import { observable } from '@/device/observable';
import { navigate } from '@/platform/core/navigation';

/** Returns to the withdraw screen, which then reloads its accounts. */
export function returnToWithdrawal() {
  const keepOtherParams = true;
  navigate('WithdrawCash', { refresh: true, refreshTime: Date.now() }, keepOtherParams);
}

/** Counts the calls of `reloadAccounts`. The withdraw screen reloads whenever it changes. */
export const accountChanges = observable(0);
/** Reloads the accounts and limits on the withdraw screen, which may be open below the current one. */
export const reloadAccounts = () => accountChanges.set(accountChanges.get() + 1);

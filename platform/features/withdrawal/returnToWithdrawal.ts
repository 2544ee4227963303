import { observable } from '@/device/observable';
import { navigate } from '@/platform/core/navigation';

/** Returns to the withdraw screen after an account was added. The new `refreshTime` makes it reload its accounts. */
export function returnToWithdrawal() {
  const keepOtherParams = true;
  navigate('WithdrawCash', { refresh: true, refreshTime: Date.now() }, keepOtherParams);
}

/** Counts the calls of `reloadAccounts`. The withdraw screen reloads whenever it changes. */
export const accountChanges = observable(0);
/** Reloads the accounts and limits on the withdraw screen without returning to it: it may be open below this screen. */
export const reloadAccounts = () => accountChanges.set(accountChanges.get() + 1);

import { observable } from '@/device/observable';
import { navigate } from '@/platform/core/navigation';

/** Returns to the withdraw screen, which keeps its parameters and reloads its accounts. */
export const returnToWithdrawal = () => navigate('WithdrawCash', { refresh: true, refreshTime: Date.now() }, true);

/** Incremented when the accounts or limits on the withdraw screen may be outdated: the screen then reloads them. */
export const accountChanges = observable(0);
export const reloadAccounts = () => accountChanges.set(accountChanges.get() + 1);

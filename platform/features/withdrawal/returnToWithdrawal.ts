import { navigate } from '@/platform/core/navigation';
import { watched } from '@/platform/core/store/watched';

/** Back to the withdraw screen, which keeps what it was opened with and loads its accounts anew. */
export const returnToWithdrawal = () => navigate('WithdrawCash', { refresh: true, refreshTime: Date.now() }, true);

/** Grows with each account that was sent while nobody heard what came of it. The withdraw screen then looks again. */
export const unclearAccounts = watched(0);
export const accountIsUnclear = () => unclearAccounts.set(unclearAccounts.get() + 1);

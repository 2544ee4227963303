import { navigate } from '@/platform/core/navigation';

/** Back to the withdraw screen, which keeps what it was opened with and loads its accounts anew. */
export const returnToWithdrawal = () => navigate('WithdrawCash', { refresh: true, refreshTime: Date.now() }, true);

import { useEffect, useState } from 'react';
import { navigate } from '@/platform/core/navigation';
import { type ChosenWithdrawal, withdrawalInProgress } from './withdrawalInProgress';

/**
 * Returns what was chosen before this step opened. If nothing was, as after a link or a reload, opens the withdraw
 * screen instead.
 */
export function useChosenWithdrawal(): ChosenWithdrawal | undefined {
  const [chosen] = useState(() => {
    const withdrawal = withdrawalInProgress();
    return withdrawal.state === 'choosing' ? withdrawal.chosen : undefined;
  });
  useEffect(() => {
    if (!chosen) navigate('WithdrawCash');
  }, [chosen]);
  return chosen;
}

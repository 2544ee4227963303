import { useEffect, useState } from 'react';
import { navigate } from '@/platform/core/navigation';
import { type ChosenWithdrawal, withdrawalInProgress } from './withdrawalInProgress';

/**
 * What was chosen before this step opened. A step that was opened by itself, by a link or a reload, has nothing to go on
 * with and leads to the withdraw screen.
 */
export function useStepOpened(): ChosenWithdrawal | undefined {
  const [chosen] = useState(() => {
    const withdrawal = withdrawalInProgress();
    return withdrawal.state === 'choosing' ? withdrawal.chosen : undefined;
  });
  useEffect(() => {
    if (!chosen) navigate('WithdrawCash');
  }, [chosen]);
  return chosen;
}

import { useEffect, useState } from 'react';
import { navigate } from '@/platform/core/navigation';
import { type ChosenWithdrawal, withdrawalInProgress } from './withdrawalInProgress';

/**
 * Returns what the player has chosen on the withdraw screen, for the screens that follow it. If nothing was chosen,
 * because a banner has opened this screen, opens the withdraw screen instead.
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

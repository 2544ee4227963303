import { useEffect, useEffectEvent, useState } from 'react';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { platformState } from '@/platform/core/store/platformState';
import { useScreenBackKey } from '@/platform/ui/useScreenBackKey';
import type { OpenSheet } from './components/WithdrawCashSheet';
import * as events from './events';
import { openNextStep } from './openNextStep';
import { showObstacle } from './popups';
import { outcomeOfPress } from './pressContinue';
import { createWithdrawRequest } from './requestWithdrawal';
import { useWithdrawAccess } from './useWithdrawAccess';
import { useWithdrawForm } from './useWithdrawForm';
import { beginWithdrawal, setWithdrawal, useWithdrawalInProgress, withdrawalInProgress } from './withdrawalInProgress';
import { trimmedAmount } from './withdrawalLimits';
import type { WithdrawalAccounts } from './withdrawalRecords';

/** The logic behind the withdraw screen. `leave` closes the screen. */
export function useWithdrawScreen(params: ScreenProps<'WithdrawCash'>['route']['params'], leave: () => void) {
  const withdrawal = useWithdrawalInProgress();
  const [sheet, setSheet] = useState<OpenSheet>();
  const [isAsking, setAsking] = useState(false);
  const isUnclear = withdrawal.state === 'unclear';

  const form = useWithdrawForm({
    search: params?.s_p,
    refreshTime: params?.refreshTime,
    isFixed: isAsking,
    onLoaded: ({ isWithdrawAllowed }, before) => {
      const { state } = withdrawalInProgress();
      // With fresh data it is clear again what can be withdrawn.
      if (state === 'unclear') setWithdrawal({ state: 'none' });
      else if (isWithdrawAllowed !== false) setSheet((open) => (open === 'dayLimit' ? undefined : open));
      // Shown once, and not while a request is running: a player who returns then is not about to make another one.
      else if (state !== 'sending' && before?.isWithdrawAllowed !== false) setSheet('dayLimit');
    },
  });
  const { blocks, destination } = form;
  const amount = trimmedAmount(form.amount);

  const goBack = () => {
    // Don't lose the response: this may be the only withdrawal of the day.
    if (withdrawalInProgress().state === 'sending') return;
    events.sendWithdrawFlowBackBtnEvents();
    leave();
  };
  useScreenBackKey(goBack);
  const isPlaceAllowed = useWithdrawAccess({ goBack, isLoaded: form.accounts !== undefined, taxFree: form.taxFree });

  const checkOutcome = useEffectEvent(() => {
    setSheet('unclear');
    void form.reload();
  });
  useEffect(() => {
    if (isUnclear) checkOutcome();
  }, [isUnclear]);

  /** Reloads the accounts if the daily limit was reached: it ends at midnight, and the screen may have stayed open. */
  const accountsToday = async (accounts: WithdrawalAccounts) => {
    if (accounts.isWithdrawAllowed !== false) return accounts;
    setAsking(true);
    const newest = await form.reload();
    setAsking(false);
    return newest;
  };

  const proceed = async (hasAnsweredPaytm = false) => {
    if (!form.accounts || !destination || isAsking) return;
    const accounts = await accountsToday(form.accounts);
    if (!accounts) return;
    const { isKycVerified = false } = platformState().profileStore;
    const mayWarnOfPaytm = !hasAnsweredPaytm && (getConfig('withdraw_config')?.paytmWarning?.shouldShow ?? true);
    const outcome = outcomeOfPress({ accounts, blocks, destination, isKycVerified, mayWarnOfPaytm });
    setSheet(outcome === 'dayLimit' || outcome === 'paytmWarning' ? outcome : undefined);
    if (outcome === 'dayLimit') return;
    events.continuePressed(destination.method, accounts.isKycRequired);
    switch (outcome) {
      case 'paytmWarning':
        events.paytmWarningShown();
        break;
      case 'withdrawAtOnce':
        if (beginWithdrawal({ destination, amount, accounts, blocks }))
          void createWithdrawRequest({ amount, id: null });
        break;
      case 'nextStep':
        events.amountSettled(form.presetAmount, amount);
        setAsking(true);
        await openNextStep({ destination, amount, accounts, blocks });
        setAsking(false);
        break;
      default:
        showObstacle(outcome, { amount, accounts, blocks }, destination.entry.status);
    }
  };

  return {
    withdrawal,
    form,
    /** The sheet that is open over the screen. */
    sheet,
    setSheet,
    /** The next step is opening. */
    isAsking,
    isPlaceAllowed,
    canContinue: form.isReady && isPlaceAllowed && !isUnclear,
    proceed,
    goBack,
  };
}

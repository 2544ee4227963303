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
import { useOpening } from './useOpening';
import { useWithdrawForm } from './useWithdrawForm';
import { beginWithdrawal, setWithdrawal, useWithdrawalInProgress, withdrawalInProgress } from './withdrawalInProgress';
import { amountMeant } from './withdrawalLimits';
import type { WithdrawalAccounts } from './withdrawalRecords';

/** All that the withdraw screen does, for the screen that draws it. `leave` closes it. */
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
      // Now it is known again what can be withdrawn.
      if (state === 'unclear') setWithdrawal({ state: 'none' });
      else if (isWithdrawAllowed !== false) setSheet((open) => (open === 'dayLimit' ? undefined : open));
      // Told once. Whoever returns to the app while a request runs has no other in mind.
      else if (state !== 'sending' && before?.isWithdrawAllowed !== false) setSheet('dayLimit');
    },
  });
  const { blocks, destination } = form;
  const amount = amountMeant(form.amount);

  const goBack = () => {
    // The answer must not be lost: it may be the day's only withdrawal.
    if (withdrawalInProgress().state === 'sending') return;
    events.sendWithdrawFlowBackBtnEvents();
    leave();
  };
  useScreenBackKey(goBack);
  const isPlaceAllowed = useOpening({ goBack, isLoaded: form.accounts !== undefined, taxFree: form.taxFree });

  const lookAgain = useEffectEvent(() => {
    setSheet('unclear');
    void form.reload();
  });
  useEffect(() => {
    if (isUnclear) lookAgain();
  }, [isUnclear]);

  /** Whoever has withdrawn today may do so again after midnight, with the screen still open. */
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
    /** What is open over the screen. */
    sheet,
    setSheet,
    /** The next step is being opened. */
    isAsking,
    isPlaceAllowed,
    canContinue: form.isReady && isPlaceAllowed && !isUnclear,
    proceed,
    goBack,
  };
}

import { useEffect, useEffectEvent, useState } from 'react';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { platformState } from '@/platform/core/store/platformState';
import { useScreenBackKey } from '@/platform/ui/useScreenBackKey';
import { useWhenFocused } from '@/platform/ui/useWhenFocused';
import type { OpenSheet } from './components/WithdrawCashSheet';
import * as events from './events';
import { openNextStep } from './openNextStep';
import { showObstacle } from './popups';
import { outcomeOfPress } from './pressContinue';
import { createWithdrawRequest } from './requestWithdrawal';
import { useWithdrawAccess } from './useWithdrawAccess';
import { useWithdrawForm } from './useWithdrawForm';
import { beginWithdrawal, setWithdrawal, useWithdrawalInProgress, withdrawalInProgress } from './withdrawalInProgress';
import { requestedAmount, trimmedAmount } from './withdrawalLimits';

/** The logic of the withdraw screen. After the last step, the player returns here to see the result (`withdrawal`). */
export function useWithdrawScreen(params: ScreenProps<'WithdrawCash'>['route']['params'], leave: () => void) {
  const withdrawal = useWithdrawalInProgress();
  const [sheet, setSheet] = useState<OpenSheet>();
  /** True from a tap on "Continue" until the next step is open. */
  const [isContinuing, setContinuing] = useState(false);
  /** The server has not said whether the last withdrawal exists. */
  const isUnclear = withdrawal.state === 'unclear';

  const form = useWithdrawForm({
    requested: requestedAmount(params),
    refreshTime: params?.refreshTime,
    isLocked: isContinuing,
    onLoaded: ({ isWithdrawAllowed }, before) => {
      const { state } = withdrawalInProgress();
      // The new data already contains the withdrawal if it exists, so the player can safely make another one.
      if (state === 'unclear') return setWithdrawal({ state: 'none' });
      if (isWithdrawAllowed !== false) return setSheet((open) => (open === 'dayLimit' ? undefined : open));
      // Explain the daily limit only once, and not while a request is running: it may be the one that uses up the
      // limit.
      if (state !== 'sending' && before?.isWithdrawAllowed !== false) setSheet('dayLimit');
    },
  });
  const { accounts, blocks, destination } = form;
  const amount = trimmedAmount(form.amount);

  const whenFocused = useWhenFocused();
  // The screen must stay open to show the response.
  const canLeave = () => withdrawalInProgress().state !== 'sending';
  const close = () => {
    if (canLeave()) whenFocused(leave);
  };
  const goBack = () => {
    if (canLeave()) events.sendWithdrawFlowBackBtnEvents();
    close();
  };
  useScreenBackKey(goBack);
  const isLocationAllowed = useWithdrawAccess({
    goBack,
    close,
    isLoaded: accounts !== undefined,
    taxFree: form.taxFree,
  });

  const checkOutcome = useEffectEvent(() => {
    setSheet('unclear');
    void form.reload();
  });
  useEffect(() => {
    if (isUnclear) checkOutcome();
  }, [isUnclear]);

  const proceed = async ({ hasSeenPaytmWarning = false } = {}) => {
    if (!accounts || !destination || isContinuing) return;
    const { isKycVerified = false } = platformState().profileStore;
    const mayWarnOfPaytm = !hasSeenPaytmWarning && (getConfig('withdraw_config')?.paytmWarning?.shouldShow ?? true);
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
        setContinuing(true);
        await openNextStep({ destination, amount, accounts, blocks });
        setContinuing(false);
        break;
      default:
        showObstacle(outcome, { amount, accounts, blocks }, destination.entry.status);
    }
  };

  return {
    withdrawal,
    form,
    sheet,
    setSheet,
    isContinuing,
    isLocationAllowed,
    canContinue: form.isReady && isLocationAllowed && !isUnclear,
    proceed,
    goBack,
  };
}

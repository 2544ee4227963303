import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffectEvent } from 'react';
import { refreshMoney } from '@/platform/core/profile/money';
import { getWithdrawDetailsById } from '@/platform/features/withdrawal/calls';
import { isWithdrawalFinished, type WithdrawalRecord } from '@/platform/features/withdrawal/withdrawalRecords';

const POLL_INTERVAL_MS = 15_000;

/** Polls a withdrawal until it is over or its screen loses focus. */
export function useWithdrawalUpdates(withdrawal: WithdrawalRecord | undefined, show: (now: WithdrawalRecord) => void) {
  const update = useEffectEvent((now: WithdrawalRecord) => {
    show(now);
    if (isWithdrawalFinished(now)) void refreshMoney();
  });
  useFocusEffect(
    useCallback(() => {
      if (!withdrawal || isWithdrawalFinished(withdrawal)) return;
      let isWanted = true;
      const timer = setInterval(async () => {
        const now = await getWithdrawDetailsById(withdrawal.transactionId);
        // The withdrawal may have been cancelled meanwhile: then this response is outdated.
        if (now && isWanted) update(now);
      }, POLL_INTERVAL_MS);
      return () => {
        isWanted = false;
        clearInterval(timer);
      };
    }, [withdrawal]),
  );
}

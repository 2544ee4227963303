import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffectEvent } from 'react';
import { refreshMoney } from '@/platform/core/profile/money';
import { getWithdrawDetailsById } from '@/platform/features/withdrawal/calls';
import { isOver, type WithdrawalRecord } from '@/platform/features/withdrawal/withdrawalRecords';

const LOOK_EVERY_MS = 15_000;

/** Looks now and then what has become of a withdrawal, until it is over or its screen is left. */
export function useWithdrawalNews(withdrawal: WithdrawalRecord | undefined, show: (now: WithdrawalRecord) => void) {
  const tell = useEffectEvent((now: WithdrawalRecord) => {
    show(now);
    if (isOver(now)) void refreshMoney();
  });
  useFocusEffect(
    useCallback(() => {
      if (!withdrawal || isOver(withdrawal)) return;
      let isWanted = true;
      const timer = setInterval(async () => {
        const now = await getWithdrawDetailsById(withdrawal.transactionId);
        // It may have been cancelled meanwhile.
        if (now && isWanted) tell(now);
      }, LOOK_EVERY_MS);
      return () => {
        isWanted = false;
        clearInterval(timer);
      };
    }, [withdrawal]),
  );
}

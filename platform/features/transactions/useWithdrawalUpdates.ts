import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffectEvent } from 'react';
import { onLongAbsence } from '@/device/longAbsence';
import { getWithdrawDetailsById } from '@/platform/features/withdrawal/calls';
import { isWithdrawalFinished, type WithdrawalRecord } from '@/platform/features/withdrawal/withdrawalRecords';
import { refreshAfterWithdrawal } from './cancelWithdrawal';

const POLL_INTERVAL_MS = 15_000;
const ANY_ABSENCE_MS = 0;

/** Polls a withdrawal until it is finished or its screen loses focus, and passes each new state to `show`. */
export function useWithdrawalUpdates(
  withdrawal: WithdrawalRecord | undefined,
  show: (latest: WithdrawalRecord) => void,
) {
  const update = useEffectEvent((latest: WithdrawalRecord) => {
    show(latest);
    if (isWithdrawalFinished(latest)) refreshAfterWithdrawal();
  });
  useFocusEffect(
    useCallback(() => {
      if (!withdrawal || isWithdrawalFinished(withdrawal)) return;
      let isCurrent = true;
      const check = async () => {
        const latest = await getWithdrawDetailsById(withdrawal.transactionId);
        // If the withdrawal was cancelled meanwhile, this response is outdated.
        if (latest && isCurrent) update(latest);
      };
      const timer = setInterval(check, POLL_INTERVAL_MS);
      const stopReturn = onLongAbsence(() => void check(), ANY_ABSENCE_MS);
      return () => {
        isCurrent = false;
        clearInterval(timer);
        stopReturn();
      };
    }, [withdrawal]),
  );
}

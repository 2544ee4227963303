import { StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { currentSession } from '@/platform/core/http/sessionExpiry';
import { refreshMoney } from '@/platform/core/profile/money';
import { getWalletSwitchEnable } from '@/platform/core/registry/WalletSwitchConfig';
import { wait } from '@/platform/core/utils/wait';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import { getNewWithdrawal } from './calls';
import { waitReported } from './events';
import { LAST_POLL, pollDue, secondsLeft, WAIT_SECONDS } from './pendingClock';
import {
  type CreatedWithdrawal,
  isWithdrawalFinished,
  type WithdrawalRecord,
  type WithdrawlMethod,
} from './withdrawalRecords';

const RETRY_DELAY_MS = 5_000;

/** Replaces this screen with the details, even if another one, such as a game that has started, covers it. */
function useOpenDetails() {
  const navigation = useNavigation();
  const { key } = useRoute();
  return (data: WithdrawalRecord) =>
    navigation.dispatch({
      ...StackActions.replace('WithdrawalDetails', { data, parentRoute: 'Withdrawal' }),
      source: key,
      target: navigation.getState()?.key,
    });
}

/** Refreshes the balance later, in case the bank has refunded the money after the player has left this screen. */
function refreshMoneyIn(seconds: number) {
  const session = currentSession();
  setTimeout(() => session === currentSession() && void refreshMoney(), seconds * 1_000);
}

/**
 * Polls a new withdrawal for a minute and opens its details once the bank is done. `remark`: what the player reads if
 * the bank takes longer, for analytics.
 */
export function useBankWait(created: CreatedWithdrawal, method: WithdrawlMethod, remark?: string) {
  const [left, setLeft] = useState(WAIT_SECONDS);
  const [details, setDetails] = useState<WithdrawalRecord>();
  /** Polls that have no response yet. */
  const [polls, setPolls] = useState(0);
  const isMounted = useIsMounted();
  const openDetails = useOpenDetails();

  const poll = async (pollTime: number) => {
    setPolls((count) => count + 1);
    let record = await getNewWithdrawal(created.transactionId);
    if (isMounted.current) setPolls((count) => count - 1);
    // The last poll fails if the device is still offline when the player returns to the app, so repeat it.
    while (!record && pollTime === LAST_POLL && isMounted.current) {
      await wait(RETRY_DELAY_MS);
      record = await getNewWithdrawal(created.transactionId);
    }
    if (!record || !isMounted.current) return;
    const isLast = pollTime === LAST_POLL && getWalletSwitchEnable();
    if (!isWithdrawalFinished(record) && !isLast) return setDetails(record);
    openDetails(record);
    waitReported('MESSAGE', record, pollTime);
    void refreshMoney();
  };

  const before = useRef(WAIT_SECONDS);
  const tick = useEffectEvent((startedAt: number) => {
    const now = secondsLeft(startedAt, performance.now());
    const pollTime = pollDue(before.current, now);
    if (pollTime) void poll(pollTime);
    if (now === 0 && before.current > 0) waitReported('MESSAGE', details, 0, remark);
    before.current = now;
    setLeft(now);
    return now;
  });
  const trackStart = useEffectEvent(() =>
    waitReported('TIMER', { ...created, mode: method.toUpperCase() }, WAIT_SECONDS),
  );
  useEffect(() => {
    trackStart();
    const startedAt = performance.now();
    const timer = setInterval(() => {
      if (tick(startedAt) === 0) clearInterval(timer);
    }, 1_000);
    return () => {
      clearInterval(timer);
      refreshMoneyIn(secondsLeft(startedAt, performance.now()));
    };
  }, []);

  return {
    secondsLeft: left,
    isOver: left === 0 && polls === 0,
    /** Set once the bank has reported something. */
    openDetails: details && (() => openDetails(details)),
  };
}

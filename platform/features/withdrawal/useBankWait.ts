import { StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { currentSession } from '@/platform/core/http/sessionExpiry';
import { refreshMoney } from '@/platform/core/profile/money';
import { getWalletSwitchEnable, useWalletSwitch } from '@/platform/core/registry/WalletSwitchConfig';
import { wait } from '@/platform/core/utils/wait';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import { duePollTime, LAST_POLL_TIME, secondsLeft, WAIT_SECONDS } from './bankPollTimes';
import { getNewWithdrawal } from './calls';
import { waitReported } from './events';
import {
  type CreatedWithdrawal,
  isWithdrawalFinished,
  type WithdrawalRecord,
  type WithdrawlMethod,
} from './withdrawalRecords';

const RETRY_DELAY_MS = 5_000;
/** How long the countdown may stay at 0 while the last poll is about to open the details. */
const MAX_PAUSE_MS = 3_000;

/** Returns a function that replaces this screen with the withdrawal's details, even while another screen covers it. */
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

/**
 * Refreshes the balance after this time, for players who leave the screen early: the bank may still return the money.
 */
function refreshMoneyIn(seconds: number) {
  const session = currentSession();
  setTimeout(() => session === currentSession() && void refreshMoney(), seconds * 1_000);
}

/**
 * Polls a new withdrawal for a minute, and opens its details as soon as the bank has paid or refused. If the bank takes
 * longer, the GST wallet opens the details anyway, while the classic wallet shows `remark`.
 */
export function useBankWait(created: CreatedWithdrawal, method: WithdrawlMethod, remark?: string) {
  const [shownSeconds, setShownSeconds] = useState(WAIT_SECONDS);
  const [details, setDetails] = useState<WithdrawalRecord>();
  const [pendingPolls, setPendingPolls] = useState(0);
  const isMounted = useIsMounted();
  const openDetails = useOpenDetails();
  const hasGstWallet = useWalletSwitch();

  const poll = async (pollTime: number) => {
    setPendingPolls((count) => count + 1);
    const response = getNewWithdrawal(created.transactionId);
    await Promise.race([response, wait(MAX_PAUSE_MS)]);
    if (isMounted.current) setPendingPolls((count) => count - 1);
    let record = await response;
    // The last poll fails if the device is still offline when the player returns to the app, so repeat it.
    while (!record && pollTime === LAST_POLL_TIME && isMounted.current) {
      await wait(RETRY_DELAY_MS);
      record = await getNewWithdrawal(created.transactionId);
    }
    if (!record || !isMounted.current) return;
    const mustStopWaiting = pollTime === LAST_POLL_TIME && getWalletSwitchEnable();
    if (!isWithdrawalFinished(record) && !mustStopWaiting) return setDetails(record);
    openDetails(record);
    waitReported('MESSAGE', record, pollTime);
    void refreshMoney();
  };

  const leftAtLastTick = useRef(WAIT_SECONDS);
  const tick = useEffectEvent((startedAt: number) => {
    const left = secondsLeft(startedAt, performance.now());
    const pollTime = duePollTime(leftAtLastTick.current, left);
    if (pollTime) void poll(pollTime);
    if (left === 0 && leftAtLastTick.current > 0) waitReported('MESSAGE', details, 0, remark);
    leftAtLastTick.current = left;
    setShownSeconds(left);
    return left;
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
    secondsLeft: shownSeconds,
    // With the GST wallet, the last poll is about to open the details.
    isOver: shownSeconds === 0 && (!hasGstWallet || pendingPolls === 0),
    /** Undefined until a poll has returned the withdrawal. */
    openDetails: details && (() => openDetails(details)),
  };
}

import { StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { currentSession } from '@/platform/core/http/sessionExpiry';
import { refreshMoney } from '@/platform/core/profile/money';
import { getWalletSwitchEnable } from '@/platform/core/registry/WalletSwitchConfig';
import { wait } from '@/platform/core/utils/wait';
import { useIsOpen } from '@/platform/ui/useIsOpen';
import { getNewWithdrawal } from './calls';
import { waitReported } from './events';
import { LAST_POLL, pollDue, secondsLeft, WAIT_SECONDS } from './pendingClock';
import { type CreatedWithdrawal, isOver, type WithdrawalRecord, type WithdrawlMethod } from './withdrawalRecords';

const ASK_AGAIN_MS = 5_000;

/** Opens the details in place of this screen, also when another one, such as a game that has begun, lies over it. */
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

/** Whoever does not wait still sees what the bank has sent back by then, wherever in the app. */
function refreshMoneyIn(seconds: number) {
  const session = currentSession();
  setTimeout(() => session === currentSession() && void refreshMoney(), seconds * 1_000);
}

/**
 * Follows a new withdrawal for a minute, and leads to its details as soon as the bank is done. `remark` is what the
 * player reads when it is not, for the reports.
 */
export function useBankWait(created: CreatedWithdrawal, method: WithdrawlMethod, remark?: string) {
  const [left, setLeft] = useState(WAIT_SECONDS);
  const [details, setDetails] = useState<WithdrawalRecord>();
  /** Polls that have no answer yet. */
  const [polls, setPolls] = useState(0);
  const isOpen = useIsOpen();
  const openDetails = useOpenDetails();

  const poll = async (moment: number) => {
    setPolls((count) => count + 1);
    let record = await getNewWithdrawal(created.transactionId);
    if (isOpen.current) setPolls((count) => count - 1);
    // Nothing else asks after the last one, which fails where the line is not up yet when the player returns to the app.
    while (!record && moment === LAST_POLL && isOpen.current) {
      await wait(ASK_AGAIN_MS);
      record = await getNewWithdrawal(created.transactionId);
    }
    if (!record || !isOpen.current) return;
    const isLast = moment === LAST_POLL && getWalletSwitchEnable();
    if (!isOver(record) && !isLast) return setDetails(record);
    openDetails(record);
    waitReported('MESSAGE', record, moment);
    void refreshMoney();
  };

  const before = useRef(WAIT_SECONDS);
  const tick = useEffectEvent((startedAt: number) => {
    const now = secondsLeft(startedAt, performance.now());
    const moment = pollDue(before.current, now);
    if (moment) void poll(moment);
    if (now === 0 && before.current > 0) waitReported('MESSAGE', details, 0, remark);
    before.current = now;
    setLeft(now);
    return now;
  });
  const tellStart = useEffectEvent(() =>
    waitReported('TIMER', { ...created, mode: method.toUpperCase() }, WAIT_SECONDS),
  );
  useEffect(() => {
    tellStart();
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
    /** Once the bank has told something. */
    openDetails: details && (() => openDetails(details)),
  };
}

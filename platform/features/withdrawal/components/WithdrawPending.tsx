import { StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Circle, Svg } from 'react-native-svg';
import { rupeeSymbol } from '@/platform/core/constants';
import { refreshMoney } from '@/platform/core/profile/money';
import { getWalletSwitchEnable } from '@/platform/core/registry/WalletSwitchConfig';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import type { Withdrawal } from '@/platform/core/transactions/txnActions';
import { getFormattedAmount } from '@/platform/core/utils/amounts';
import { getWithdrawStatus } from '@/platform/core/utils/statuses';
import { Icon } from '@/platform/ui/Icon';
import { MainButton } from '@/platform/ui/MainButton';
import { useIsOpen } from '@/platform/ui/useIsOpen';
import { getWithdrawDetailsById } from '../calls';
import { waitReported } from '../events';
import { LAST_POLL, pollDue, secondsLeft, WAIT_SECONDS } from '../pendingClock';
import type { CreatedWithdrawal, WithdrawlMethod } from '../withdrawalRecords';

interface Props {
  created: CreatedWithdrawal;
  method: WithdrawlMethod;
}

/** Opens the details in place of this screen, also when another one, such as a game that has begun, lies over it. */
function useOpenDetails() {
  const navigation = useNavigation();
  const { key } = useRoute();
  return (data: Withdrawal) =>
    navigation.dispatch({
      ...StackActions.replace('WithdrawalDetails', { data, parentRoute: 'Withdrawal' }),
      source: key,
      target: navigation.getState()?.key,
    });
}

const isOver = ({ transactionStatusId }: Withdrawal) =>
  ['Successful', 'Failed'].includes(getWithdrawStatus(Number(transactionStatusId)));

/** Follows a new withdrawal for a minute, and leads to its details as soon as the bank is done. */
export function WithdrawPending({ created, method }: Props) {
  const [left, setLeft] = useState(WAIT_SECONDS);
  const [details, setDetails] = useState<Withdrawal>();
  const [polls, setPolls] = useState(0);
  const isOpen = useIsOpen();
  const openDetails = useOpenDetails();
  const remark = getConfig('withdraw_config')?.remarks?.pendingBank;

  const poll = async (moment: number) => {
    setPolls((count) => count + 1);
    const record = await getWithdrawDetailsById(created.transactionId);
    if (!isOpen.current) return;
    setPolls((count) => count - 1);
    if (!record) return;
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
    return () => clearInterval(timer);
  }, []);

  const amount = `${rupeeSymbol}${getFormattedAmount(created.amount)}`;
  const isWaitOver = left === 0 && polls === 0;
  if (!isWaitOver) {
    return (
      <View style={styles.page}>
        <Ring left={left} />
        <TXText type={fontType.BC_14} color={THEME.supportingText} style={styles.centred}>
          Sit tight! We are processing your withdrawal request for
        </TXText>
        <Amount>{amount}</Amount>
      </View>
    );
  }
  return (
    <View style={styles.page}>
      <TXText type={fontType.BC_14} color={THEME.supportingText} style={styles.centred}>
        Sit tight! We are processing your request for
      </TXText>
      <Amount>{amount}</Amount>
      <TXText type={fontType.BC_12} style={styles.pill}>
        Withdrawal
      </TXText>
      <Icon name="hourglass-fill" size={normalize(72)} color={THEME.notice} />
      <TXText type={fontType.BC_14} color={THEME.supportingText} style={styles.centred}>
        {remark}
      </TXText>
      {details && <MainButton title="Go to Transaction" isQuiet onPress={() => openDetails(details)} />}
    </View>
  );
}

const Amount = ({ children }: { children: string }) => (
  <TXText type={fontType.BC_32} weight={FONTS.semiBold} color={THEME.notice}>
    {children}
  </TXText>
);

const RADIUS = normalize(100);
const WIDTH = normalize(12);
const LENGTH = 2 * Math.PI * (RADIUS - WIDTH / 2);

/** Fills while the time runs out. */
function Ring({ left }: { left: number }) {
  const ring = { cx: RADIUS, cy: RADIUS, r: RADIUS - WIDTH / 2, strokeWidth: WIDTH };
  return (
    <View role="timer" aria-label={`${left} seconds`} style={styles.ring}>
      <Svg width={2 * RADIUS} height={2 * RADIUS} style={styles.turned}>
        <Circle {...ring} fill={COLORS.bottomTabGrad1} stroke={COLORS.purpleButton} />
        <Circle
          {...ring}
          fill="none"
          stroke={THEME.accent}
          strokeLinecap="round"
          strokeDasharray={[LENGTH, LENGTH]}
          strokeDashoffset={(LENGTH * left) / WAIT_SECONDS}
        />
      </Svg>
      <View style={styles.time}>
        <TXText weight={FONTS.medium} color={THEME.accent} style={styles.seconds}>
          {left}
        </TXText>
        <TXText type={fontType.BC_12} color={THEME.supportingText}>
          SECONDS
        </TXText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', flexGrow: 1, gap: normalize(16), justifyContent: 'center', padding: normalize(16) },
  centred: { textAlign: 'center' },
  pill: {
    backgroundColor: THEME.field,
    borderRadius: normalize(16),
    overflow: 'hidden',
    paddingHorizontal: normalize(16),
    paddingVertical: normalize(6),
  },
  ring: { height: 2 * RADIUS, marginBottom: normalize(8), width: 2 * RADIUS },
  turned: { transform: [{ rotate: '-90deg' }] },
  time: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  seconds: { fontSize: normalize(60), lineHeight: normalize(72) },
});

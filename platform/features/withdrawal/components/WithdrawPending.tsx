import { StyleSheet, View } from 'react-native';
import { Circle, Svg } from 'react-native-svg';
import { useAnnounced } from '@/device/screenReader';
import { rupeeSymbol } from '@/platform/core/constants';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getFormattedAmount } from '@/platform/core/utils/amounts';
import { Icon } from '@/platform/ui/Icon';
import { MainButton } from '@/platform/ui/MainButton';
import { WAIT_SECONDS } from '../bankPollTimes';
import { useBankWait } from '../useBankWait';
import type { CreatedWithdrawal, WithdrawlMethod } from '../withdrawalRecords';

interface Props {
  created: CreatedWithdrawal;
  method: WithdrawlMethod;
}

/**
 * Counts down a minute while the bank processes a new withdrawal. If the bank takes longer, the classic wallet shows a
 * remark here, and the GST wallet opens the withdrawal's details.
 */
export function WithdrawPending({ created, method }: Props) {
  const remark = getConfig('withdraw_config')?.remarks?.pendingBank;
  // The hook needs the remark only for analytics.
  const wait = useBankWait(created, method, remark);
  const amount = `${rupeeSymbol}${getFormattedAmount(created.amount)}`;
  if (!wait.isOver) {
    return (
      <View style={styles.page}>
        <CountdownRing secondsLeft={wait.secondsLeft} />
        <Message text="Sit tight! We are processing your withdrawal request for" amount={amount} />
      </View>
    );
  }
  // The button is missing if no request for the withdrawal's details has succeeded yet.
  return (
    <View style={styles.page}>
      <Message text="Sit tight! We are processing your request for" amount={amount} />
      <TXText type={fontType.BC_12} style={styles.pill}>
        Withdrawal
      </TXText>
      <Icon name="hourglass-fill" size={normalize(72)} color={THEME.notice} />
      <TXText role="status" type={fontType.BC_14} color={THEME.supportingText} style={styles.centred}>
        {remark}
      </TXText>
      {wait.openDetails && <MainButton title="Go to Transaction" isQuiet onPress={wait.openDetails} />}
    </View>
  );
}

function Message({ text, amount }: { text: string; amount: string }) {
  useAnnounced(`${text} ${amount}`);
  return (
    <View role="alert" style={styles.message}>
      <TXText type={fontType.BC_14} color={THEME.supportingText} style={styles.centred}>
        {text}
      </TXText>
      <TXText type={fontType.BC_32} weight={FONTS.semiBold} color={THEME.notice}>
        {amount}
      </TXText>
    </View>
  );
}

const RADIUS = normalize(100);
const LINE_WIDTH = normalize(12);
const LINE_LENGTH = 2 * Math.PI * (RADIUS - LINE_WIDTH / 2);

/** Shows the seconds that are left, in a ring that fills up meanwhile. */
function CountdownRing({ secondsLeft }: { secondsLeft: number }) {
  const ring = { cx: RADIUS, cy: RADIUS, r: RADIUS - LINE_WIDTH / 2, strokeWidth: LINE_WIDTH };
  return (
    <View role="timer" aria-label={`${secondsLeft} seconds`} style={styles.ring}>
      <Svg aria-hidden width={2 * RADIUS} height={2 * RADIUS} style={styles.fromTop}>
        <Circle {...ring} fill={COLORS.bottomTabGrad1} stroke={COLORS.purpleButton} />
        <Circle
          {...ring}
          fill="none"
          stroke={THEME.accent}
          strokeLinecap="round"
          strokeDasharray={[LINE_LENGTH, LINE_LENGTH]}
          strokeDashoffset={(LINE_LENGTH * secondsLeft) / WAIT_SECONDS}
        />
      </Svg>
      <View style={styles.time}>
        <TXText weight={FONTS.medium} color={THEME.accent} style={styles.seconds}>
          {secondsLeft}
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
  message: { alignItems: 'center', gap: normalize(16) },
  centred: { textAlign: 'center' },
  pill: {
    backgroundColor: THEME.field,
    borderRadius: normalize(16),
    overflow: 'hidden',
    paddingHorizontal: normalize(16),
    paddingVertical: normalize(6),
  },
  ring: { height: 2 * RADIUS, marginBottom: normalize(8), width: 2 * RADIUS },
  // A circle's line begins at the right.
  fromTop: { transform: [{ rotate: '-90deg' }] },
  time: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  seconds: { fontSize: normalize(60), lineHeight: normalize(72) },
});

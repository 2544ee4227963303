import { StyleSheet, View } from 'react-native';
import { identityAnimations } from '@/platform/assets/identityAnimations';
import { COLORS, STATUS_TYPES } from '@/platform/core/identity/COLORS';
import { isAddressStep, KYC_METHOD_STATUS } from '@/platform/core/identity/kycSteps';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { AutoPlayLottie } from '@/platform/ui/AutoPlayLottie';
import { Icon } from '@/platform/ui/Icon';
import { MoreIcon } from '@/platform/ui/MoreIcon';
import { hasOutcome, type MethodCardProps } from './methodCard';

const { LOCKED, VERIFIED, MANUAL_REVIEW, REJECTED } = KYC_METHOD_STATUS;
const TYPE_OF_STATUS: Record<number, (typeof STATUS_TYPES)[keyof typeof STATUS_TYPES]> = {
  [VERIFIED]: STATUS_TYPES.SUCCESS,
  [MANUAL_REVIEW]: STATUS_TYPES.PENDING,
  [REJECTED]: STATUS_TYPES.ERROR,
};

type Props = Pick<MethodCardProps, 'card' | 'order'>;

/** Shows the status of a step in the chain. */
export function StatusCircle({ card, order }: Props) {
  const { step, status = 0, hasTopLine, hasBottomLine } = card;
  const outcome = TYPE_OF_STATUS[status];
  const isRewardPending = step.isRewardApplicable && !hasOutcome(status);
  const isRewardOpen = isRewardPending && status !== LOCKED;
  const backgroundColor = isRewardOpen ? COLORS.pink : (outcome?.background ?? COLORS.gradientTop);
  const mark = () => {
    if (outcome) {
      return (
        <AutoPlayLottie
          autoPlay
          loop
          isDecorative
          source={identityAnimations[outcome.animation]}
          style={styles.animation}
        />
      );
    }
    if (isRewardPending)
      return <Icon name="gift-fill" size={MARK} color={isRewardOpen ? COLORS.white : COLORS.lightPurple} />;
    if (isAddressStep(step.documentType) && step.optional)
      return <MoreIcon name="map-pin" size={MARK} color={COLORS.lightPurple} />;
    if (status === LOCKED) return <MoreIcon name="lock-simple" size={MARK} color={COLORS.lightPurple} />;
    return (
      <TXText type={fontType.BC_12} weight={FONTS.bold} color={COLORS.gradientBorder}>
        {order}
      </TXText>
    );
  };
  return (
    <View aria-hidden style={styles.column}>
      {hasTopLine && <DashedLine isAbove />}
      {hasBottomLine && <DashedLine />}
      <View style={[styles.circle, { backgroundColor }, status === LOCKED && !isRewardPending && styles.bare]}>
        {mark()}
      </View>
    </View>
  );
}

// React Native draws a dashed border on a single side as solid, so this clips a box with four dashed borders.
const DashedLine = ({ isAbove }: { isAbove?: boolean }) => (
  <View style={[styles.line, isAbove ? styles.above : styles.below]}>
    <View style={styles.dashes} />
  </View>
);

const CIRCLE = normalize(24);
const MARK = normalize(14);
const FROM_TOP = normalize(18);
const HALF_GAP = normalize(8);
const styles = StyleSheet.create({
  column: { alignItems: 'center', paddingTop: FROM_TOP, width: CIRCLE },
  circle: {
    alignItems: 'center',
    borderColor: COLORS.gradientBorder,
    borderRadius: CIRCLE / 2,
    borderWidth: 1,
    height: CIRCLE,
    justifyContent: 'center',
    overflow: 'hidden',
    width: CIRCLE,
  },
  bare: { borderWidth: 0 },
  animation: { height: CIRCLE, width: CIRCLE },
  line: { left: CIRCLE / 2, overflow: 'hidden', position: 'absolute', width: 1 },
  above: { height: FROM_TOP + HALF_GAP, top: -HALF_GAP },
  below: { bottom: -HALF_GAP, top: FROM_TOP + CIRCLE },
  dashes: {
    borderColor: COLORS.gradientBorder,
    borderStyle: 'dashed',
    borderWidth: 1,
    flex: 1,
    opacity: 0.6,
    width: 4,
  },
});

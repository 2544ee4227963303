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
import type { KycCard } from '../kycCards';
import { isSubmitted } from './cardLabels';

const { LOCKED, VERIFIED, MANUAL_REVIEW, REJECTED } = KYC_METHOD_STATUS;
const APPEARANCES: Record<number, (typeof STATUS_TYPES)[keyof typeof STATUS_TYPES]> = {
  [VERIFIED]: STATUS_TYPES.SUCCESS,
  [MANUAL_REVIEW]: STATUS_TYPES.PENDING,
  [REJECTED]: STATUS_TYPES.ERROR,
};

interface Props {
  card: KycCard;
  stepNumber: number;
}

/** The circle beside a step's card: shows the status of a submitted step, otherwise a reward, an icon or the number. */
export function StatusCircle({ card, stepNumber }: Props) {
  const { step, status = 0, hasTopLine, hasBottomLine } = card;
  const isLocked = status === LOCKED;
  const appearance = APPEARANCES[status];
  const offersReward = step.isRewardApplicable && !isSubmitted(status);
  const canEarnReward = offersReward && !isLocked;
  const backgroundColor = canEarnReward ? COLORS.pink : (appearance?.background ?? COLORS.gradientTop);
  const renderContent = () => {
    if (appearance) {
      return (
        <AutoPlayLottie
          autoPlay
          loop
          isDecorative
          source={identityAnimations[appearance.animation]}
          style={styles.animation}
        />
      );
    }
    if (offersReward)
      return <Icon name="gift-fill" size={ICON} color={canEarnReward ? COLORS.white : COLORS.lightPurple} />;
    if (isAddressStep(step.documentType) && step.optional)
      return <MoreIcon name="map-pin" size={ICON} color={COLORS.lightPurple} />;
    if (isLocked) return <MoreIcon name="lock-simple" size={ICON} color={COLORS.lightPurple} />;
    return (
      <TXText type={fontType.BC_12} weight={FONTS.bold} color={COLORS.gradientBorder}>
        {stepNumber}
      </TXText>
    );
  };
  return (
    <View aria-hidden style={styles.column}>
      {hasTopLine && <DashedLine isAbove />}
      {hasBottomLine && <DashedLine />}
      <View style={[styles.circle, { backgroundColor }, isLocked && !offersReward && styles.withoutBorder]}>
        {renderContent()}
      </View>
    </View>
  );
}

// Clips a box with dashed borders, so that only the left one is visible.
const DashedLine = ({ isAbove }: { isAbove?: boolean }) => (
  <View style={[styles.line, isAbove ? styles.above : styles.below]}>
    <View style={styles.dashes} />
  </View>
);

const CIRCLE = normalize(24);
const ICON = normalize(14);
const CIRCLE_TOP = normalize(18);
/** Half of the distance between two cards: each of them draws its half of the line. */
const HALF_GAP = normalize(8);
const styles = StyleSheet.create({
  column: { alignItems: 'center', paddingTop: CIRCLE_TOP, width: CIRCLE },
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
  withoutBorder: { borderWidth: 0 },
  animation: { height: CIRCLE, width: CIRCLE },
  line: { left: CIRCLE / 2, overflow: 'hidden', position: 'absolute', width: 1 },
  above: { height: CIRCLE_TOP + HALF_GAP, top: -HALF_GAP },
  below: { bottom: -HALF_GAP, top: CIRCLE_TOP + CIRCLE },
  dashes: {
    borderColor: COLORS.gradientBorder,
    borderStyle: 'dashed',
    borderWidth: 1,
    flex: 1,
    opacity: 0.6,
    width: 4,
  },
});

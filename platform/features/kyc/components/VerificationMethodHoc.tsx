import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { animations } from '@/platform/assets/animations';
import { COLORS } from '@/platform/core/identity/COLORS';
import { KYC_METHOD_MAPPING, KYC_METHOD_STATUS } from '@/platform/core/identity/kycSteps';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { AutoPlayLottie } from '@/platform/ui/AutoPlayLottie';
import { CdnImages } from '@/platform/ui/CdnImages';
import { GradientFill } from '@/platform/ui/GradientFill';
import { Icon } from '@/platform/ui/Icon';
import { Image } from '@/platform/ui/Image';
import { MoreIcon } from '@/platform/ui/MoreIcon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { Shimmer } from '@/platform/ui/Shimmer';
import type { KycCard } from '../kycCards';
import { cardTitles, isSubmitted, STATUS_TAGS } from './cardLabels';
import { StatusCircle } from './StatusCircle';
import { VerifiedDocumentInfoModal } from './VerifiedDocumentInfoModal';

const { VERIFIED, REJECTED } = KYC_METHOD_STATUS;

interface Props {
  card: KycCard;
  stepNumber: number;
  children?: ReactNode;
}

/** A step of the KYC page. Despite its name, this is not a higher-order component. */
export function VerificationMethodHoc({ card, stepNumber, children }: Props) {
  const { step, document, status, isLocked } = card;
  const [showsDocument, setShowsDocument] = useState(false);
  const isVerified = status === VERIFIED;
  const hasReward = step.isRewardApplicable && !isVerified;
  const { title, subtitle } = cardTitles(step.documentType, status);
  const tag = status === undefined ? undefined : STATUS_TAGS[status];
  const needsAction = !isSubmitted(status) || status === REJECTED;
  const cardContent = (
    <>
      <GradientFill colors={COLORS.boxGradient} />
      {step.documentType === KYC_METHOD_MAPPING.LOADER ? (
        <Shimmer width="100%" height={120} opacity={0.2} animationOpacity={0.3} />
      ) : (
        <View style={styles.head}>
          <View style={styles.titles}>
            <View style={styles.titleRow}>
              <TXText type={fontType.BC_14} weight={FONTS.semiBold}>
                {title}
              </TXText>
              {step.optional && !tag && <Tag text="OPTIONAL" color={COLORS.BG} backgroundColor={COLORS.white} />}
              {tag && <Tag {...tag} />}
            </View>
            {subtitle && (
              <TXText type={fontType.BC_12} color={COLORS.white50}>
                {subtitle}
              </TXText>
            )}
          </View>
          {isVerified && <MoreIcon name="eye" size={ICON} color={COLORS.lightPurple} />}
          {!hasReward && needsAction && <StepIcon type={step.documentType} />}
        </View>
      )}
      {hasReward && (
        <View style={[styles.reward, isLocked && styles.locked]}>
          <TXText type={fontType.BC_10} weight={FONTS.semiBold} color={COLORS.semiBlack} style={styles.rewardText}>
            Earn Reward
          </TXText>
          <AutoPlayLottie autoPlay loop isDecorative source={animations.sparkle} style={styles.sparkle} />
          <Image source={{ uri: CdnImages.gift_bonus }} aria-hidden style={styles.gift} />
        </View>
      )}
      {children}
    </>
  );
  return (
    <View style={styles.row}>
      <StatusCircle card={card} stepNumber={stepNumber} />
      {isVerified ? (
        <OpacitySurface onPress={() => setShowsDocument(true)} style={styles.card}>
          {cardContent}
        </OpacitySurface>
      ) : (
        <View style={[styles.card, isLocked && styles.locked]}>{cardContent}</View>
      )}
      {showsDocument && <VerifiedDocumentInfoModal document={document} onClose={() => setShowsDocument(false)} />}
    </View>
  );
}

function StepIcon({ type }: { type?: number }) {
  if (type === KYC_METHOD_MAPPING.PAN)
    return <Icon name="identification-card" size={ICON} color={COLORS.lightPurple} />;
  if (type === KYC_METHOD_MAPPING.BANK) return <Icon name="bank" size={ICON} color={COLORS.lightPurple} />;
  return null;
}

const Tag = ({ text, color, backgroundColor }: { text: string; color: string; backgroundColor: string }) => (
  <View style={[styles.tag, { backgroundColor }]}>
    <TXText type={fontType.BC_10} weight={FONTS.semiBold} color={color}>
      {text}
    </TXText>
  </View>
);

const ICON = normalize(24);
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: normalize(12) },
  card: {
    borderColor: COLORS.border,
    borderRadius: normalize(16),
    borderWidth: 1,
    flex: 1,
    gap: normalize(12),
    overflow: 'hidden',
    padding: normalize(16),
  },
  locked: { opacity: 0.5 },
  head: { alignItems: 'center', flexDirection: 'row', gap: normalize(8) },
  titles: { flex: 1, gap: normalize(2) },
  titleRow: { alignItems: 'center', flexDirection: 'row', flexWrap: 'wrap', gap: normalize(8) },
  tag: { borderRadius: normalize(4), paddingHorizontal: normalize(6), paddingVertical: normalize(2) },
  reward: { alignItems: 'center', position: 'absolute', right: normalize(8), top: 0 },
  rewardText: {
    backgroundColor: COLORS.sandal,
    borderRadius: normalize(4),
    overflow: 'hidden',
    paddingHorizontal: normalize(6),
  },
  // Small enough for a locked card, which has little height.
  sparkle: { height: normalize(40), marginTop: -normalize(6), width: normalize(40) },
  // Centred between the stars.
  gift: { height: normalize(24), marginTop: -normalize(32), width: normalize(24) },
});

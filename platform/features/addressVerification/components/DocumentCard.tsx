import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { identityAnimations } from '@/platform/assets/identityAnimations';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { stringFormatting } from '@/platform/core/utils/texts';
import { textsOf } from '@/platform/i18n/languagesJson';
import { AutoPlayLottie } from '@/platform/ui/AutoPlayLottie';
import { CdnImages } from '@/platform/ui/CdnImages';
import { GradientFill } from '@/platform/ui/GradientFill';
import { Image } from '@/platform/ui/Image';
import type { CardData, StatusMark } from '../statusView';
import { CardItem } from './CardItem';

const text = textsOf('aadharVerification');

const LOTTIE_TYPES: Record<StatusMark, { bgColor: string; src: object }> = {
  loader: { bgColor: '#EDAA1F', src: identityAnimations.check_pending },
  error: { bgColor: '#A45156', src: identityAnimations.check_failed },
  semiError: { bgColor: '#FFAD04', src: identityAnimations.check_failed },
  checkMark: { bgColor: '#3E9D36', src: identityAnimations.check_passed },
};

/** The round badge that shows the outcome of the verification. */
function StatusBadge({ type = 'error' }: { type?: StatusMark }) {
  const { bgColor, src } = LOTTIE_TYPES[type];
  return (
    <View style={[styles.badge, { backgroundColor: bgColor }]}>
      <AutoPlayLottie autoPlay loop isDecorative source={src} style={styles.animation} />
    </View>
  );
}

/** The card's background. The badge overlaps its lower edge if `isBadgeBelow`, otherwise its upper edge. */
const Frame = ({ children, isBadgeBelow }: { children: ReactNode; isBadgeBelow?: boolean }) => (
  <View style={isBadgeBelow ? styles.frameWithBadgeBelow : styles.frameWithBadgeAbove}>
    <Image source={{ uri: CdnImages.bgCircle }} aria-hidden style={styles.halo} />
    <View style={[styles.card, isBadgeBelow && styles.cardWithBadgeBelow]}>
      <View style={styles.background}>
        <GradientFill colors={[COLORS.purple39, COLORS.purple40]} />
      </View>
      {children}
    </View>
  </View>
);

export function AadharCard({ userData }: { userData: CardData }) {
  const { name, dob, state, aadharNumber = '', lottieType, cardStatus } = userData;
  return (
    <Frame>
      <View style={styles.badgeAbove}>
        <StatusBadge type={lottieType} />
      </View>
      <View style={styles.header}>
        <Image source={{ uri: CdnImages.emblem }} aria-hidden style={styles.emblem} />
        <TXText type={fontType.BC_12} weight={FONTS.semiBold} color={THEME.faintText} style={styles.title}>
          {text('gov')}
        </TXText>
        <Image source={{ uri: CdnImages.aadhar }} aria-hidden style={styles.logo} />
      </View>
      <CardItem heading={text('name')} subHeading={name} isError={cardStatus?.isNameIssue} />
      <View style={styles.row}>
        <View style={styles.leftColumn}>
          <CardItem heading={text('dob')} subHeading={dob} isError={cardStatus?.isDateIssue} />
        </View>
        <View style={styles.rightColumn}>
          <CardItem heading={text('state')} subHeading={state} isError={cardStatus?.isStateIssue} />
        </View>
      </View>
      <CardItem
        heading={text('aadhartitle')}
        subHeading={stringFormatting(text('aadharNo'), [aadharNumber])}
        isBold
        isError={cardStatus?.isIdIssue}
      />
    </Frame>
  );
}

export function VoterId({ userData }: { userData: CardData }) {
  const { name, voterId, state, lottieType, cardStatus, isStateMisMatch } = userData;
  return (
    <Frame isBadgeBelow>
      <View style={styles.voterHeader}>
        <Image source={{ uri: CdnImages.emblem }} aria-hidden style={styles.emblem} />
        <TXText type={fontType.BC_10} weight={FONTS.bold} color={THEME.faintText}>
          {text('eci')}
        </TXText>
        <TXText type={fontType.BC_9} color={THEME.faintText}>
          {text('idCard')}
        </TXText>
      </View>
      <CardItem heading={text('name')} subHeading={name} isError={cardStatus?.isNameIssue} />
      <CardItem heading={text('voterNo')} subHeading={voterId} isError={cardStatus?.isIdIssue} />
      <CardItem
        heading={text('state')}
        subHeading={state}
        isError={cardStatus?.isStateIssue}
        isStateMisMatch={isStateMisMatch}
      />
      <View style={styles.badgeBelow}>
        <StatusBadge type={lottieType} />
      </View>
    </Frame>
  );
}

const BADGE_SIZE = normalize(37);
const styles = StyleSheet.create({
  // Room for the half of the badge that overlaps the card's edge.
  frameWithBadgeBelow: { alignItems: 'center', justifyContent: 'center', paddingBottom: normalize(20) },
  // The same room below as well, so that the glow behind the card doesn't reach into the heading.
  frameWithBadgeAbove: { alignItems: 'center', justifyContent: 'center', paddingVertical: normalize(20) },
  halo: { height: normalize(260), position: 'absolute', width: normalize(260) },
  card: {
    borderColor: COLORS.purple36,
    borderRadius: normalize(16),
    borderWidth: 1,
    gap: normalize(8),
    padding: normalize(16),
    paddingTop: normalize(20),
    width: normalize(230),
  },
  // Keeps the card's content clear of the badge.
  cardWithBadgeBelow: { paddingBottom: normalize(24), paddingTop: normalize(12) },
  // Clips only the gradient, because the badge overlaps the card's edge.
  background: { ...StyleSheet.absoluteFill, borderRadius: normalize(15), overflow: 'hidden' },
  header: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
  title: { flexShrink: 1, textAlign: 'center' },
  voterHeader: { alignItems: 'center', gap: normalize(2) },
  emblem: { height: normalize(39), width: normalize(27) },
  logo: { height: normalize(36), width: normalize(36) },
  row: { flexDirection: 'row', gap: normalize(8) },
  leftColumn: { minWidth: '50%' },
  rightColumn: { flex: 1 },
  badge: {
    alignItems: 'center',
    borderColor: THEME.text,
    borderRadius: BADGE_SIZE / 2,
    borderWidth: 1,
    height: BADGE_SIZE,
    justifyContent: 'center',
    width: BADGE_SIZE,
  },
  animation: { height: normalize(28), width: normalize(28) },
  badgeAbove: { alignItems: 'center', left: 0, position: 'absolute', right: 0, top: -normalize(20) },
  badgeBelow: { alignItems: 'center', bottom: -normalize(20), left: 0, position: 'absolute', right: 0 },
});

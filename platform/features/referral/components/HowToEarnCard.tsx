/*
 * Combines a summary of running referrals with a strip that leads to more ways to refer. The title
 * and subtitle are worked out by getTopCardMessages from the pending reward and the number of
 * active referrals, while the strip's label and icon depend on the wallet. A gradient lies behind
 * both parts.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { getWalletSwitchEnable } from '@/platform/core/registry/WalletSwitchConfig';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getBrandName } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { TextWithLogo } from '@/platform/ui/TextWithLogo';
import { getTopCardMessages } from '../referralTexts';

interface Props {
  pendingReward?: number;
  activeReferrals?: number;
  /**
   * Attached to the lower strip only; tapping the title or the subtitle does nothing.
   */
  onPress: () => void;
}

/**
 * Shows what running referral journeys can still earn for the player. `onPress` opens the ways to refer more friends.
 */
export function HowToEarnCard({ pendingReward, activeReferrals, onPress }: Props) {
  // Both numbers may be undefined and are passed on unchanged, so the wording for missing values
  // is decided there and not in this card.
  const { title, subtitle } = getTopCardMessages(pendingReward, activeReferrals);
  // With this wallet the label uses its own text and the rupee icon is dropped; the arrow stays in
  // both cases.
  const hasGstWallet = getWalletSwitchEnable();
  return (
    <View style={styles.card}>
      <LinearGradient colors={CARD_GRADIENT} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={styles.fill} />
      <View style={styles.upper}>
        <TextWithLogo text={title} type={fontType.BC_16} weight={FONTS.semiBold} />
        <TXText type={fontType.BC_12} color={THEME.supportingText}>
          {subtitle}
        </TXText>
      </View>
      <OpacitySurface onPress={onPress} style={styles.strip}>
        {!hasGstWallet && <Icon name="currency-inr" size={normalize(14)} color={THEME.notice} />}
        <TXText type={fontType.BC_12} weight={FONTS.semiBold} color={THEME.notice} style={styles.question}>
          {getBrandName(
            languagesJson.getValue('newReferral', hasGstWallet ? 'howToEarnCardLabel3VOD' : 'howToEarnCardLabel3'),
          )}
        </TXText>
        <Icon name="caret-right" size={normalize(14)} color={THEME.notice} />
      </OpacitySurface>
    </View>
  );
}

/**
 * The assertion keeps this a readonly pair instead of a plain string array, so its length stays
 * known to the type checker. The colours run from the top left corner to the bottom right one.
 */
const CARD_GRADIENT = ['#5B2EA6', '#0B7A4B'] as const;

/**
 * The gradient is stretched over the whole card and put behind the content by its negative zIndex.
 * Clipping the overflow on the card gives the gradient and the strip the rounded corners. The
 * strip's translucent black lets the gradient show through, only darker.
 */
const styles = StyleSheet.create({
  card: { borderRadius: normalize(16), overflow: 'hidden' },
  fill: { ...StyleSheet.absoluteFill, zIndex: -1 },
  upper: { gap: normalize(4), padding: normalize(16) },
  strip: {
    alignItems: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.35)',
    flexDirection: 'row',
    gap: normalize(6),
    justifyContent: 'center',
    minHeight: 48,
    paddingHorizontal: normalize(12),
  },
  question: { flexShrink: 1, textAlign: 'center' },
});

import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { AnimatedView } from '@/device/AnimatedView';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { GRADIENTS } from '@/platform/core/theme/GRADIENTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { type FontType, fontType, TXText } from '@/platform/core/theme/TXText';
import { Icon } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { Shimmer } from '@/platform/ui/Shimmer';
import type { AddCashDetails } from '../records';

const MOVE = { transitionDuration: 300, transitionProperty: 'transform' } as const;

interface Props {
  /** None while it is on its way. */
  pack?: AddCashDetails;
  isSelected: boolean;
  disabled: boolean;
  onPress: () => void;
}

const PLAIN = {
  scale: 1,
  fill: GRADIENTS.walletTotalBalanceGst,
  mark: 'circle',
  markColor: THEME.faintText,
  text: THEME.text,
  supportingText: THEME.supportingText,
  amountType: fontType.BC_14,
  worthType: fontType.BC_11,
  worthColor: COLORS.buttercup,
} as const;

const SELECTED = {
  scale: 1.05,
  fill: ['#FFFFFF', COLORS.purple2],
  mark: 'check-circle-fill',
  markColor: THEME.onWhite.success,
  text: THEME.onWhite.text,
  supportingText: THEME.onWhite.supportingText,
  amountType: fontType.BC_18,
  worthType: fontType.BC_12,
  worthColor: THEME.onWhite.success,
} as const;

/** An amount to add, and what it is worth. */
export function OfferCard({ pack, isSelected, disabled, onPress }: Props) {
  const look = isSelected ? SELECTED : PLAIN;
  return (
    <AnimatedView
      motion={MOVE}
      style={[styles.cell, isSelected && styles.selectedCell, { transform: [{ scale: look.scale }] }]}
    >
      <OpacitySurface
        role="radio"
        aria-checked={isSelected}
        aria-label={pack && `Add ₹${pack.transactionAmount}, get ${pack.buyInValue}`}
        disabled={disabled || !pack}
        onPress={onPress}
        style={[styles.card, isSelected && styles.selectedCard, disabled && styles.dimmed]}
      >
        <LinearGradient colors={look.fill} style={styles.fill} />
        <View style={styles.mark}>
          <Icon name={look.mark} size={normalize(14)} color={look.markColor} />
        </View>
        <TXText type={fontType.BC_10} color={look.supportingText}>
          ADD
        </TXText>
        <Figure text={pack && `₹${pack.transactionAmount}`} type={look.amountType} color={look.text} />
        <View style={styles.divider}>
          <View style={[styles.line, { backgroundColor: look.text }]} />
          <TXText type={fontType.BC_10} color={look.text}>
            &
          </TXText>
          <View style={[styles.line, { backgroundColor: look.text }]} />
        </View>
        <Figure text={pack && `GET ${pack.buyInValue}`} type={look.worthType} color={look.worthColor} />
      </OpacitySurface>
      {pack?.bestValue ? <Badge text="Best value" /> : pack?.forYou && <Badge text="For you" />}
      {isSelected && <View style={styles.pointer} />}
    </AnimatedView>
  );
}

const Figure = ({ text, type, color }: { text?: string; type: FontType; color: string }) =>
  text ? (
    <TXText type={type} weight={FONTS.semiBold} color={color}>
      {text}
    </TXText>
  ) : (
    <Shimmer height={normalize(10)} width={normalize(36)} style={styles.bar} />
  );

const Badge = ({ text }: { text: string }) => (
  <View style={styles.badge}>
    <TXText type={fontType.BC_10} weight={FONTS.semiBold} color={THEME.onWhite.text}>
      {text}
    </TXText>
  </View>
);

/** Keeps the place of a pack that the server has not sent. */
export const EmptyPlace = () => <View style={styles.cell} />;

const BADGE_HEIGHT = normalize(16);
export const POINTER_GAP = normalize(12);
const POINTER = normalize(12);
const styles = StyleSheet.create({
  cell: { flex: 1 },
  selectedCell: { flex: 1.42, marginHorizontal: normalize(3), zIndex: 1 },
  card: {
    alignItems: 'center',
    borderColor: THEME.fieldLine,
    borderRadius: normalize(12),
    borderWidth: 1,
    gap: normalize(2),
    height: normalize(94),
    justifyContent: 'flex-end',
    overflow: 'hidden',
    paddingBottom: normalize(8),
  },
  selectedCard: { borderColor: THEME.text, height: normalize(108), paddingBottom: normalize(12) },
  dimmed: { opacity: 0.4 },
  fill: { ...StyleSheet.absoluteFill, zIndex: -1 },
  mark: { left: normalize(6), position: 'absolute', top: normalize(10) },
  bar: { borderRadius: normalize(5), marginVertical: normalize(5) },
  divider: { alignItems: 'center', flexDirection: 'row', gap: normalize(4) },
  line: { height: StyleSheet.hairlineWidth, opacity: 0.5, width: normalize(12) },
  badge: {
    alignItems: 'center',
    alignSelf: 'center',
    backgroundColor: COLORS.buttercup,
    borderRadius: BADGE_HEIGHT / 2,
    height: BADGE_HEIGHT,
    justifyContent: 'center',
    paddingHorizontal: normalize(5),
    pointerEvents: 'none',
    position: 'absolute',
    top: -BADGE_HEIGHT * 0.6,
  },
  // Half of it stands out above the panel that tells more of this pack.
  pointer: {
    alignSelf: 'center',
    backgroundColor: COLORS.purple45,
    borderColor: THEME.fieldLine,
    borderLeftWidth: 1,
    borderTopWidth: 1,
    bottom: -POINTER_GAP - POINTER / 2,
    height: POINTER,
    position: 'absolute',
    transform: [{ rotate: '45deg' }],
    width: POINTER,
  },
});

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

export const BADGES = { forYou: 'For you', bestValue: 'Best value' } as const;

const SELECTION_MOTION = { transitionDuration: 300, transitionProperty: 'transform' } as const;

/** The amount to deposit, and what the player gets for it, as formatted text. */
export interface CardPack {
  amount: number;
  worth: string;
  badge?: string;
}

interface Props {
  /** Undefined while loading. */
  pack?: CardPack;
  isSelected: boolean;
  /** False for a card that is only highlighted, for example while the amount field is empty: it has no check mark. */
  isTicked?: boolean;
  disabled: boolean;
  onPress: () => void;
}

const PLAIN = {
  scale: 1,
  fill: GRADIENTS.walletTotalBalanceGst,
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
  markColor: THEME.onWhite.success,
  text: THEME.onWhite.text,
  supportingText: THEME.onWhite.supportingText,
  amountType: fontType.BC_18,
  worthType: fontType.BC_12,
  worthColor: THEME.onWhite.success,
} as const;

/** A pack that the player can choose, such as "ADD ₹100 & GET ₹110". */
export function OfferCard(props: Props) {
  const { pack, isSelected, isTicked = isSelected, disabled, onPress } = props;
  const appearance = isSelected ? SELECTED : PLAIN;
  return (
    <AnimatedView
      motion={SELECTION_MOTION}
      style={[styles.cell, isSelected && styles.selectedCell, { transform: [{ scale: appearance.scale }] }]}
    >
      <OpacitySurface
        role="radio"
        aria-checked={isSelected}
        aria-label={pack && `Add ₹${pack.amount}, get ${pack.worth}`}
        disabled={disabled || !pack}
        onPress={onPress}
        style={[styles.card, isSelected && styles.selectedCard, disabled && styles.dimmed]}
      >
        <LinearGradient colors={appearance.fill} style={styles.fill} />
        <View style={styles.mark}>
          <Icon name={isTicked ? 'check-circle-fill' : 'circle'} size={normalize(14)} color={appearance.markColor} />
        </View>
        <TXText type={fontType.BC_10} color={appearance.supportingText}>
          ADD
        </TXText>
        <Figure
          text={pack && `₹${pack.amount}`}
          type={appearance.amountType}
          color={appearance.text}
          onWhite={isSelected}
        />
        <View style={styles.divider}>
          <View style={[styles.line, { backgroundColor: appearance.text }]} />
          <TXText type={fontType.BC_10} color={appearance.text}>
            &
          </TXText>
          <View style={[styles.line, { backgroundColor: appearance.text }]} />
        </View>
        <Figure
          text={pack && `GET ${pack.worth}`}
          type={appearance.worthType}
          color={appearance.worthColor}
          onWhite={isSelected}
        />
      </OpacitySurface>
      {pack?.badge && <Badge text={pack.badge} />}
    </AnimatedView>
  );
}

interface FigureProps {
  text?: string;
  type: FontType;
  color: string;
  onWhite: boolean;
}

const Figure = ({ text, type, color, onWhite }: FigureProps) =>
  text ? (
    <TXText type={type} weight={FONTS.semiBold} color={color}>
      {text}
    </TXText>
  ) : (
    <Shimmer
      height={normalize(10)}
      width={normalize(36)}
      color={onWhite ? THEME.onWhite.line : undefined}
      style={styles.bar}
    />
  );

const Badge = ({ text }: { text: string }) => (
  <View style={styles.badge}>
    <TXText type={fontType.BC_10} weight={FONTS.semiBold} color={THEME.onWhite.text} numberOfLines={1}>
      {text}
    </TXText>
  </View>
);

/** Keeps the place of a missing pack. */
export const EmptyCell = () => <View style={styles.cell} />;

const BADGE_HEIGHT = normalize(16);
export const CARD_GAP = normalize(6);
export const SELECTED_CARD_MARGIN = normalize(3);
export const SELECTED_CARD_FLEX = 1.42;
const styles = StyleSheet.create({
  cell: { flex: 1 },
  selectedCell: { flex: SELECTED_CARD_FLEX, marginHorizontal: SELECTED_CARD_MARGIN, zIndex: 1 },
  card: {
    alignItems: 'center',
    borderColor: THEME.fieldLine,
    borderRadius: normalize(12),
    borderWidth: 1,
    gap: normalize(2),
    justifyContent: 'flex-end',
    minHeight: normalize(94),
    overflow: 'hidden',
    paddingBottom: normalize(8),
  },
  selectedCard: { borderColor: THEME.text, minHeight: normalize(108), paddingBottom: normalize(12) },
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
    // The badge may be wider than a narrow card.
    marginHorizontal: -CARD_GAP,
    paddingHorizontal: normalize(5),
    pointerEvents: 'none',
    position: 'absolute',
    top: -BADGE_HEIGHT * 0.6,
  },
});

import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { interpolate, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { shallowEqual } from 'react-redux';
import { system } from '@/device/system';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Icon } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { CARD_GAP, SELECTED_CARD_FLEX, SELECTED_CARD_MARGIN } from '../amount/OfferCard';
import type { OfferValues } from '../setup/addCashSetup';
import { BenefitIcon, type BenefitKind } from './BenefitIcon';
import { benefitsIn } from './BenefitRows';
import { PackOfferHelp } from './PackOfferHelp';
import { worthOf } from './packCards';

const MOVE = { duration: 300 };
const SIDE = normalize(16);

interface Props {
  cards: OfferValues[];
  /** -1 if none is selected: the panel then folds away. */
  selected: number;
  /** The number of positions in the row of cards. */
  places: number;
  /** Benefits are given only after the player has done KYC. */
  isBlocked: boolean;
}

/** What the selected pack consists of. Unfolds from below its card. */
export function OfferInfoCard({ cards, selected, places, isBlocked }: Props) {
  const width = useWindowDimensions().width - 2 * SIDE;
  const chosen = cards[selected];
  // While folding, the panel still shows the last pack.
  const [last, setLast] = useState(chosen);
  if (chosen && !shallowEqual(chosen, last)) setLast(chosen);
  const isOpen = chosen !== undefined;
  const opened = useSharedValue(isOpen ? 1 : 0);
  const under = useSharedValue(Math.max(selected, 0));
  useEffect(() => {
    opened.set(withTiming(isOpen ? 1 : 0, MOVE));
    if (isOpen) under.set(withTiming(selected, MOVE));
  }, [isOpen, selected, opened, under]);

  // The centres of the cards when selected, as a selected card is wider than the others.
  const card = (width - (places - 1) * CARD_GAP - 2 * SELECTED_CARD_MARGIN) / (places - 1 + SELECTED_CARD_FLEX);
  const first = SELECTED_CARD_MARGIN + (SELECTED_CARD_FLEX * card) / 2;
  const step = card + CARD_GAP;
  const panel = useAnimatedStyle(() => ({
    borderWidth: opened.get(),
    marginLeft: interpolate(opened.get(), [0, 1], [first + under.get() * step, 0]),
    maxHeight: opened.get() * MAX_HEIGHT,
    width: opened.get() * width,
  }));
  const pointer = useAnimatedStyle(() => ({
    left: first + under.get() * step - POINTER / 2,
    opacity: opened.get() > 0.3 ? 1 : 0,
    transform: [{ rotate: '45deg' }, { scale: opened.get() }],
  }));
  if (!last) return null;
  return (
    <View collapsable={false} aria-hidden={!isOpen} style={styles.place}>
      <Animated.View style={[styles.panel, panel]}>
        <View style={[styles.rows, { width }]}>
          <Breakdown pack={last} isBlocked={isBlocked} />
        </View>
      </Animated.View>
      <Animated.View style={[styles.pointer, isBlocked && styles.hollow, pointer]} />
    </View>
  );
}

/** On iOS tickets are included only in the total. */
const rowsOf = (pack: OfferValues) => benefitsIn(pack).filter(({ kind }) => kind !== 'ticket' || system !== 'ios');

function Breakdown({ pack, isBlocked }: { pack: OfferValues; isBlocked: boolean }) {
  const [explained, setExplained] = useState<BenefitKind>();
  return (
    <>
      <Row amount={pack.amount}>
        <TXText type={fontType.BC_12}>Selected amount</TXText>
      </Row>
      {rowsOf(pack).map(({ kind, label, amount }) => (
        <OpacitySurface
          key={kind}
          aria-label={`${label} ₹${amount}`}
          onPress={() => setExplained(kind)}
          style={isBlocked && styles.dimmed}
        >
          <Row amount={amount} isStruck={isBlocked}>
            <BenefitIcon kind={kind} size={normalize(14)} color={COLORS.buttercup} />
            <TXText type={fontType.BC_12} style={isBlocked && styles.struck}>
              {label}
            </TXText>
            <Icon name="question" size={normalize(14)} color={THEME.supportingText} />
          </Row>
        </OpacitySurface>
      ))}
      <View style={styles.total}>
        <Row amount={worthOf(pack)}>
          <TXText type={fontType.BC_13} weight={FONTS.semiBold}>
            Total
          </TXText>
        </Row>
      </View>
      {explained && <PackOfferHelp kind={explained} onClose={() => setExplained(undefined)} />}
    </>
  );
}

const Row = ({ amount, isStruck, children }: { amount: number; isStruck?: boolean; children: ReactNode }) => (
  <View style={styles.row}>
    <View style={styles.label}>{children}</View>
    <TXText type={fontType.BC_13} weight={FONTS.semiBold} style={isStruck && styles.struck}>
      ₹{amount}
    </TXText>
  </View>
);

const MAX_HEIGHT = normalize(180);
const POINTER = normalize(12);
const styles = StyleSheet.create({
  place: { paddingTop: POINTER },
  panel: {
    backgroundColor: COLORS.purple45,
    borderColor: THEME.fieldLine,
    borderRadius: normalize(14),
    overflow: 'hidden',
  },
  rows: { paddingHorizontal: normalize(14), paddingVertical: normalize(8) },
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(12), minHeight: normalize(28) },
  label: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: normalize(6) },
  total: { borderColor: THEME.fieldLine, borderTopWidth: 1, marginTop: normalize(4), paddingTop: normalize(4) },
  dimmed: { opacity: 0.4 },
  struck: { textDecorationLine: 'line-through' },
  pointer: {
    backgroundColor: COLORS.purple45,
    borderColor: THEME.fieldLine,
    borderLeftWidth: 1,
    borderTopWidth: 1,
    height: POINTER,
    pointerEvents: 'none',
    position: 'absolute',
    top: POINTER / 2 + 1,
    width: POINTER,
  },
  hollow: { backgroundColor: 'transparent' },
});

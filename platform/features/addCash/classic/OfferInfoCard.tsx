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
const SCREEN_PADDING = normalize(16);

interface Props {
  cards: OfferValues[];
  /** -1 if none is selected: the panel then folds away. */
  selectedIndex: number;
  /** How many cards fit into the row. */
  cardCount: number;
  /** The player gets benefits only after KYC, so they are crossed out. */
  needsKyc: boolean;
}

/** The benefits of the selected amount, in a panel that unfolds from its card. */
export function OfferInfoCard({ cards, selectedIndex, cardCount, needsKyc }: Props) {
  const width = useWindowDimensions().width - 2 * SCREEN_PADDING;
  const selectedPack = cards[selectedIndex];
  // While folding, the panel still shows the last pack.
  const [shownPack, setShownPack] = useState(selectedPack);
  if (selectedPack && !shallowEqual(selectedPack, shownPack)) setShownPack(selectedPack);
  const isOpen = selectedPack !== undefined;
  /** From 0 (folded) to 1 (open). */
  const openness = useSharedValue(isOpen ? 1 : 0);
  /** The index of the card that the pointer is at; a fraction while it moves between two cards. */
  const pointerIndex = useSharedValue(Math.max(selectedIndex, 0));
  useEffect(() => {
    openness.set(withTiming(isOpen ? 1 : 0, MOVE));
    if (isOpen) pointerIndex.set(withTiming(selectedIndex, MOVE));
  }, [isOpen, selectedIndex, openness, pointerIndex]);

  // Where the centre of a selected card is: it is wider than the others, and has an extra margin.
  const cardWidth =
    (width - (cardCount - 1) * CARD_GAP - 2 * SELECTED_CARD_MARGIN) / (cardCount - 1 + SELECTED_CARD_FLEX);
  const firstCentre = SELECTED_CARD_MARGIN + (SELECTED_CARD_FLEX * cardWidth) / 2;
  const distance = cardWidth + CARD_GAP;
  const panel = useAnimatedStyle(() => ({
    borderWidth: openness.get(),
    marginLeft: interpolate(openness.get(), [0, 1], [firstCentre + pointerIndex.get() * distance, 0]),
    maxHeight: openness.get() * MAX_HEIGHT,
    width: openness.get() * width,
  }));
  const pointer = useAnimatedStyle(() => ({
    left: firstCentre + pointerIndex.get() * distance - POINTER / 2,
    opacity: openness.get() > 0.3 ? 1 : 0,
    transform: [{ rotate: '45deg' }, { scale: openness.get() }],
  }));
  if (!shownPack) return null;
  return (
    <View collapsable={false} aria-hidden={!isOpen} style={styles.place}>
      <Animated.View style={[styles.panel, panel]}>
        <View style={[styles.rows, { width }]}>
          <Breakdown pack={shownPack} needsKyc={needsKyc} />
        </View>
      </Animated.View>
      <Animated.View style={[styles.pointer, needsKyc && styles.hollow, pointer]} />
    </View>
  );
}

/** On iOS tickets are included only in the total. */
const rowsOf = (pack: OfferValues) => benefitsIn(pack).filter(({ kind }) => kind !== 'ticket' || system !== 'ios');

function Breakdown({ pack, needsKyc }: { pack: OfferValues; needsKyc: boolean }) {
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
          style={needsKyc && styles.dimmed}
        >
          <Row amount={amount} isStruck={needsKyc}>
            <BenefitIcon kind={kind} size={normalize(14)} color={COLORS.buttercup} />
            <TXText type={fontType.BC_12} style={needsKyc && styles.struck}>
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

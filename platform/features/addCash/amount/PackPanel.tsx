import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { interpolate, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { inBrowser } from '@/device/system';
import { COLORS } from '@/platform/core/theme/COLORS';
import { normalize, SCREEN_WIDTH } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { CARD_GAP, SELECTED_CARD_FLEX, SELECTED_CARD_MARGIN } from './OfferCard';

const MOVE = { duration: 300 };
const SCREEN_PADDING = normalize(16);

interface Props {
  /** The position of the selected card in its row. -1 if none is selected: the panel then folds away. */
  selectedIndex: number;
  /** How many cards fit into the row. */
  cardCount: number;
  /** The panel also grows in height, up to this one. Without it, it fades in instead, and nothing below it moves. */
  maxHeight?: number;
  hasPointer?: boolean;
  /** The player gets benefits only after KYC. */
  needsKyc: boolean;
  /** Without content there is no panel. */
  children: ReactNode;
}

/** The details of the selected card, in a panel that unfolds from it. Place it `POINTER_GAP` below the cards. */
export function PackPanel(props: Props) {
  const { selectedIndex, cardCount, maxHeight, hasPointer = true, needsKyc, children } = props;
  // Measured, because a computer's scrollbar takes some of the width.
  const [width, setWidth] = useState(SCREEN_WIDTH - 2 * SCREEN_PADDING);
  const isOpen = selectedIndex >= 0;
  /** From 0 (folded) to 1 (open). */
  const openness = useSharedValue(isOpen ? 1 : 0);
  /** The index of the card that the pointer is at; a fraction while it moves between two cards. */
  const pointerIndex = useSharedValue(Math.max(selectedIndex, 0));
  useEffect(() => {
    const isFolded = openness.get() === 0;
    if (isOpen) pointerIndex.set(isFolded ? selectedIndex : withTiming(selectedIndex, MOVE));
    openness.set(withTiming(isOpen ? 1 : 0, MOVE));
  }, [isOpen, selectedIndex, openness, pointerIndex]);

  // Where the centre of a selected card is: it is wider than the others, and has an extra margin.
  const cardWidth =
    (width - (cardCount - 1) * CARD_GAP - 2 * SELECTED_CARD_MARGIN) / (cardCount - 1 + SELECTED_CARD_FLEX);
  const firstCentre = SELECTED_CARD_MARGIN + (SELECTED_CARD_FLEX * cardWidth) / 2;
  const distance = cardWidth + CARD_GAP;
  const panel = useAnimatedStyle(() => ({
    marginLeft: interpolate(openness.get(), [0, 1], [firstCentre + pointerIndex.get() * distance, 0]),
    width: openness.get() * width,
    ...(maxHeight === undefined
      ? { opacity: openness.get() }
      : { borderWidth: openness.get(), maxHeight: openness.get() * maxHeight }),
  }));
  const pointer = useAnimatedStyle(() => ({
    left: firstCentre + pointerIndex.get() * distance - POINTER / 2,
    opacity: openness.get() > 0.3 ? 1 : 0,
    transform: [{ rotate: '45deg' }, { scale: openness.get() }],
  }));
  if (!children) return null;
  return (
    // `inert` keeps the keyboard out of a folded panel.
    <View
      collapsable={false}
      aria-hidden={!isOpen}
      {...(inBrowser && { inert: !isOpen })}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      <Animated.View style={[styles.panel, panel]}>
        <View style={[styles.content, { width: width - 2 * BORDER }]}>{children}</View>
      </Animated.View>
      {hasPointer && <Animated.View style={[styles.pointer, needsKyc && styles.hollow, pointer]} />}
    </View>
  );
}

/** The space between the cards and the panel, which the pointer bridges. */
export const POINTER_GAP = normalize(12);
const POINTER = normalize(12);
const BORDER = 1;
const styles = StyleSheet.create({
  panel: {
    backgroundColor: COLORS.purple45,
    borderColor: THEME.fieldLine,
    borderRadius: normalize(14),
    borderWidth: BORDER,
    overflow: 'hidden',
  },
  content: { paddingHorizontal: normalize(14) },
  pointer: {
    backgroundColor: COLORS.purple45,
    borderColor: THEME.fieldLine,
    borderLeftWidth: 1,
    borderTopWidth: 1,
    height: POINTER,
    pointerEvents: 'none',
    position: 'absolute',
    top: 1 - POINTER / 2,
    width: POINTER,
  },
  hollow: { backgroundColor: 'transparent' },
});

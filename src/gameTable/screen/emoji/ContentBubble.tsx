import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import { COLORS } from '@/src/ui/theme/COLORS';

interface ContentBubbleProps {
  /** The edge that the arrow is on. */
  arrowPosition: 'top' | 'bottom';
  /** The arrow's distance from one side of the bubble. Set only one of the two. */
  arrowPositionFromLeft?: number;
  arrowPositionFromRight?: number;
  backgroundColor?: string;
  borderColor?: string;
  children: ReactNode;
}

/** A speech bubble with an arrow. */
export function ContentBubble({
  arrowPosition,
  arrowPositionFromLeft: left,
  arrowPositionFromRight: right,
  backgroundColor = '#111835ee',
  borderColor = COLORS.purple4,
  children,
}: ContentBubbleProps) {
  const colors = { backgroundColor, borderColor };
  return (
    <View>
      <View style={[styles.arrow, styles[arrowPosition], colors, { left, right }]} />
      <View style={[styles.box, colors]}>{children}</View>
    </View>
  );
}

const BORDER = normalize(2);

const styles = StyleSheet.create({
  /** A square rotated by 45 degrees. The box covers its inner half. */
  arrow: {
    height: normalize(12),
    position: 'absolute',
    transform: [{ rotate: '45deg' }],
    width: normalize(12),
  },
  top: { borderLeftWidth: BORDER, borderTopWidth: BORDER, top: normalize(-5) },
  bottom: { borderBottomWidth: BORDER, borderRightWidth: BORDER, bottom: normalize(-5) },
  box: { borderRadius: normalize(11), borderWidth: BORDER, overflow: 'hidden' },
});

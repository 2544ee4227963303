import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import { toolTipBackground } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';

/** Width and height in design units, including the arrow. */
const SIZES = { small: [112, 48], regular: [256, 46], large: [216, 62] } as const;
const ARROW_HEIGHT = 6;

interface TipBubbleProps {
  size: keyof typeof SIZES;
  /** Whether the arrow points up instead of down. */
  isArrowUp?: boolean;
  children: ReactNode;
}

/** A speech bubble at the table, whose arrow points at what the tip is about. */
export function TipBubble({ size, isArrowUp, children }: TipBubbleProps) {
  const [width, height] = SIZES[size];
  const box = { height: normalize(height), width: normalize(width) };
  return (
    <View style={[styles.bubble, box, isArrowUp ? styles.belowArrow : styles.aboveArrow]}>
      <Image source={toolTipBackground[size]} {...box} style={[styles.picture, isArrowUp && styles.turned]} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  bubble: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: normalize(8) },
  aboveArrow: { paddingBottom: normalize(ARROW_HEIGHT) },
  belowArrow: { paddingTop: normalize(ARROW_HEIGHT) },
  picture: { left: 0, position: 'absolute', top: 0 },
  turned: { transform: [{ rotate: '180deg' }] },
});

import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import { toolTipBackground } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';

/** In design units, including the arrow. */
const SIZES = { small: [112, 48], regular: [256, 46], large: [216, 62] } as const;
const POINT = 6;

interface TipBubbleProps {
  size: keyof typeof SIZES;
  /** Whether the arrow points up instead of down. */
  isTurned?: boolean;
  children: ReactNode;
}

export function TipBubble({ size, isTurned, children }: TipBubbleProps) {
  const [width, height] = SIZES[size];
  const box = { height: normalize(height), width: normalize(width) };
  return (
    <View style={[styles.bubble, box, isTurned ? styles.below : styles.above]}>
      <Image source={toolTipBackground[size]} {...box} style={[styles.picture, isTurned && styles.turned]} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  bubble: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: normalize(8) },
  above: { paddingBottom: normalize(POINT) },
  below: { paddingTop: normalize(POINT) },
  picture: { left: 0, position: 'absolute', top: 0 },
  turned: { transform: [{ rotate: '180deg' }] },
});

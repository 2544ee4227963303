import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { OpacitySurface } from '../OpacitySurface';
import { PopupWindow } from './PopupWindow';

interface Props {
  /** For screen readers. */
  label: string;
  /** The explanation to show. */
  content: ReactNode;
  onOpen?: () => void;
  children: ReactNode;
}

/**
 * Explains its child when tapped, in a box above it, or below it near the top of the screen. The back key or a tap
 * anywhere else closes the box. The content needs a width of its own.
 */
export function Tooltip({ label, content, onOpen, children }: Props) {
  const anchor = useRef<View>(null);
  const screen = useWindowDimensions();
  const [boxPosition, setBoxPosition] = useState<ViewStyle>();
  const open = () => {
    onOpen?.();
    anchor.current?.measureInWindow((x, y, width, height) => {
      const middle = x + width / 2;
      const isAbove = y > MIN_SPACE_ABOVE;
      setBoxPosition({
        left: middle,
        top: isAbove ? y - GAP : y + height + GAP,
        // Keep the box on the screen: from a child at the left edge it extends to the right, and vice versa.
        transform: [{ translateX: `${(-100 * middle) / screen.width}%` }, { translateY: isAbove ? '-100%' : '0%' }],
      });
    });
  };
  return (
    <View ref={anchor} style={styles.anchor}>
      <OpacitySurface aria-label={label} aria-expanded={boxPosition !== undefined} onPress={open} style={styles.touch}>
        {children}
      </OpacitySurface>
      {boxPosition && (
        <PopupWindow onLeave={() => setBoxPosition(undefined)}>
          <View style={[styles.box, boxPosition]}>{content}</View>
        </PopupWindow>
      )}
    </View>
  );
}

const GAP = normalize(4);
const MIN_SPACE_ABOVE = normalize(160);
const styles = StyleSheet.create({
  anchor: { alignSelf: 'flex-start' },
  // Browsers don't support `hitSlop`, so padding and negative margins enlarge the touch area.
  touch: { marginVertical: -normalize(14), paddingVertical: normalize(14) },
  box: { position: 'absolute' },
});

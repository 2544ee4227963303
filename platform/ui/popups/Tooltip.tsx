import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { OpacitySurface } from '../OpacitySurface';
import { PopupWindow } from './PopupWindow';

interface Props {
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
  const [place, setPlace] = useState<ViewStyle>();
  const open = () => {
    onOpen?.();
    anchor.current?.measureInWindow((x, y, width, height) => {
      const middle = x + width / 2;
      const isAbove = y > ROOM_ABOVE;
      setPlace({
        left: middle,
        top: isAbove ? y - GAP : y + height + GAP,
        // The box is shifted by its child's relative position on the screen, so it always stays within the screen.
        transform: [{ translateX: `${(-100 * middle) / screen.width}%` }, { translateY: isAbove ? '-100%' : '0%' }],
      });
    });
  };
  return (
    <View ref={anchor} style={styles.anchor}>
      <OpacitySurface aria-label={label} aria-expanded={place !== undefined} onPress={open} style={styles.touch}>
        {children}
      </OpacitySurface>
      {place && (
        <PopupWindow onLeave={() => setPlace(undefined)}>
          <View style={[styles.box, place]}>{content}</View>
        </PopupWindow>
      )}
    </View>
  );
}

const GAP = normalize(4);
const ROOM_ABOVE = normalize(160);
const styles = StyleSheet.create({
  anchor: { alignSelf: 'flex-start' },
  // Browsers don't support `hitSlop`, so padding and negative margins enlarge the touch area.
  touch: { marginVertical: -normalize(14), paddingVertical: normalize(14) },
  box: { position: 'absolute' },
});

import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { OpacitySurface } from '../OpacitySurface';
import { PopupWindow } from './PopupWindow';

interface Props {
  label: string;
  /** What explains the child. */
  content: ReactNode;
  onOpen?: () => void;
  children: ReactNode;
}

/**
 * Explains its child in a box above it, or under it where the screen begins, once it is tapped. The back key and a tap
 * anywhere else close that. The box has a width of its own.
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
        // Moved aside by its child's share of the screen, it never leaves that.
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
  // Browsers ignore touch margins: the space that the layout does not see stands in for one.
  touch: { marginVertical: -normalize(14), paddingVertical: normalize(14) },
  box: { position: 'absolute' },
});

import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { OpacitySurface } from '../OpacitySurface';
import { PopupWindow } from './PopupWindow';

interface Props {
  label: string;
  /** What explains the child. */
  content: ReactNode;
  /** How far right of the child's left edge it stands. */
  offset?: number;
  onOpen?: () => void;
  children: ReactNode;
}

/** Explains its child in a box under it, once it is tapped; the back key and a tap anywhere else close that. */
export function Tooltip({ label, content, offset = 0, onOpen, children }: Props) {
  const anchor = useRef<View>(null);
  const [place, setPlace] = useState<{ left: number; top: number }>();
  const open = () => {
    onOpen?.();
    anchor.current?.measureInWindow((x, y, _width, height) => setPlace({ left: x + offset, top: y + height }));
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

const styles = StyleSheet.create({
  anchor: { alignSelf: 'flex-start' },
  // Browsers ignore touch margins: the space that the layout does not see stands in for one.
  touch: { marginVertical: -normalize(14), paddingVertical: normalize(14) },
  box: { position: 'absolute' },
});

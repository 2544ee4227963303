import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { OpacitySurface } from '../OpacitySurface';
import { CloseIcon } from './CloseIcon';

/** How far the touch area extends beyond the icon. */
export const CLOSE_MARGIN = 5;

/** The close button of popups, a cross in a ring. */
export function CloseButton({ onPress, style }: { onPress?: () => void; style?: StyleProp<ViewStyle> }) {
  return (
    <OpacitySurface aria-label="Close" onPress={onPress} style={[styles.touch, style]}>
      <CloseIcon />
    </OpacitySurface>
  );
}

const styles = StyleSheet.create({
  touch: { margin: -CLOSE_MARGIN, padding: CLOSE_MARGIN },
});

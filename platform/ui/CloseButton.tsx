import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { CloseIcon } from './CloseIcon';
import { OpacitySurface } from './OpacitySurface';

/** The ringed cross of popups. It can be touched a little beside what it draws. */
export function CloseButton({ onPress, style }: { onPress?: () => void; style?: StyleProp<ViewStyle> }) {
  return (
    <OpacitySurface aria-label="Close" onPress={onPress} style={[styles.touch, style]}>
      <CloseIcon />
    </OpacitySurface>
  );
}

const styles = StyleSheet.create({
  touch: { margin: -5, padding: 5 },
});

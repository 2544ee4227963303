import type { StyleProp, ViewStyle } from 'react-native';
import { CloseIcon } from './CloseIcon';
import { OpacitySurface } from './OpacitySurface';

/** The ringed cross of popups. It touches 5 further than it draws, on every side. */
export function CloseButton({ onPress, style }: { onPress?: () => void; style?: StyleProp<ViewStyle> }) {
  return (
    <OpacitySurface aria-label="Close" onPress={onPress} style={[{ margin: -5, padding: 5 }, style]}>
      <CloseIcon />
    </OpacitySurface>
  );
}

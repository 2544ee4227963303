// Only used in the gallery. New screens use `MainButton`.

import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { normalize } from '@/platform/core/theme/normalize';
import { Text } from '@/platform/core/theme/Text';
import { OpacitySurface } from '../OpacitySurface';

interface Props {
  buttonLabel: string;
  onButtonPress?: () => void;
  customContainerStyle?: StyleProp<ViewStyle>;
  customLabelStyle?: StyleProp<TextStyle>;
}

/** A small button with a thin grey border, for white backgrounds. */
export function BorderedButton({ buttonLabel, onButtonPress, customContainerStyle, customLabelStyle }: Props) {
  return (
    <OpacitySurface activeOpacity={0.4} onPress={onButtonPress} style={[styles.frame, customContainerStyle]}>
      <Text style={[styles.label, customLabelStyle]}>{buttonLabel}</Text>
    </OpacitySurface>
  );
}

const styles = StyleSheet.create({
  frame: {
    alignItems: 'center',
    alignSelf: 'flex-start',
    borderColor: COLORS.grey8,
    borderRadius: normalize(2),
    borderWidth: 0.5,
    justifyContent: 'center',
  },
  label: { color: COLORS.black1, fontSize: normalize(12), lineHeight: normalize(14) },
});

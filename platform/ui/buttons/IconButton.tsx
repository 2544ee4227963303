// Only used in the gallery. New screens use `MainButton`.

import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { normalize } from '@/platform/core/theme/normalize';
import { type FontType, TXText } from '@/platform/core/theme/TXText';
import { Icon, type IconName } from '../Icon';
import { RippleSurface } from '../RippleSurface';

interface Props {
  text: string;
  icon: IconName;
  iconColor?: string;
  /** No frame, a border, or a filled background. */
  mode?: 'text' | 'outlined' | 'contained';
  fontSize?: FontType;
  textStyle?: StyleProp<TextStyle>;
  buttonStyle?: StyleProp<ViewStyle>;
  onPress: () => void;
}

/** A button with an icon and a text. Each of several quick taps calls `onPress`. */
export function IconButton({ text, icon, iconColor, mode = 'text', fontSize, textStyle, buttonStyle, onPress }: Props) {
  return (
    <RippleSurface onPress={() => onPress()} style={[styles.button, styles[mode], buttonStyle]}>
      <Icon name={icon} color={iconColor} size={normalize(18)} />
      <TXText type={fontSize} style={textStyle}>
        {text}
      </TXText>
    </RippleSurface>
  );
}

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    borderRadius: normalize(6),
    flexDirection: 'row',
    gap: normalize(8),
    justifyContent: 'center',
    minHeight: 48,
    paddingHorizontal: normalize(12),
  },
  text: {},
  outlined: { borderColor: COLORS.grey2, borderWidth: 1 },
  contained: { backgroundColor: COLORS.purple6 },
});

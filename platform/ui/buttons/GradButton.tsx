import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { TXText } from '@/platform/core/theme/TXText';
import { GradientFill } from '../GradientFill';
import { RippleSurface } from '../RippleSurface';
import { type ButtonType, type GradientPair, getStyle } from './buttonType';

interface Props {
  buttonType?: ButtonType;
  /** In place of the kind's own gradient. */
  colors?: GradientPair;
  text: string;
  style?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  buttonStyle?: StyleProp<ViewStyle>;
  onPress?: () => void;
}

/** Always enabled, and every press counts. */
export function GradButton({ buttonType, colors, text, style, containerStyle, buttonStyle, onPress }: Props) {
  const look = getStyle(buttonType);
  return (
    <RippleSurface onPress={onPress} style={[look.shape, containerStyle, buttonStyle]}>
      <GradientFill colors={colors ?? look.colors} />
      <TXText style={[{ color: look.textColor }, style]}>{text}</TXText>
    </RippleSurface>
  );
}

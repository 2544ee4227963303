// Only the gallery shows it: new screens take `MainButton`.

import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { TXText } from '@/platform/core/theme/TXText';
import { type ButtonType, type GradientPair, getStyle } from './buttonType';
import { GradContainerButton } from './GradContainerButton';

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
export function GradButton({ text, style, buttonStyle, ...rest }: Props) {
  return (
    <GradContainerButton {...rest} buttonContainer={buttonStyle}>
      <TXText style={[{ color: getStyle(rest.buttonType).textColor }, style]}>{text}</TXText>
    </GradContainerButton>
  );
}

// Only used in the gallery. New screens use `MainButton`.

import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { TXText } from '@/platform/core/theme/TXText';
import { type ButtonType, type GradientPair, getStyle } from './buttonType';
import { GradContainerButton } from './GradContainerButton';

interface Props {
  buttonType?: ButtonType;
  /** Replaces the gradient of the button type. */
  colors?: GradientPair;
  text: string;
  style?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  /** Has priority over `containerStyle`. */
  buttonStyle?: StyleProp<ViewStyle>;
  onPress?: () => void;
}

/** A gradient button with a text. It cannot be disabled, and each of several quick taps calls `onPress`. */
export function GradButton({ text, style, buttonStyle, ...rest }: Props) {
  return (
    <GradContainerButton {...rest} buttonContainer={buttonStyle}>
      <TXText style={[{ color: getStyle(rest.buttonType).textColor }, style]}>{text}</TXText>
    </GradContainerButton>
  );
}

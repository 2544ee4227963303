import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { TXText } from '@/platform/core/theme/TXText';
import { GradientFill } from '../GradientFill';
import { type ButtonType, type GradientPair, getStyle } from './buttonType';
import { DebouncedButton } from './DebouncedButton';

interface Props {
  buttonType?: ButtonType;
  /** Replaces the gradient of the button type. */
  colors?: GradientPair;
  /** The button is disabled unless this is set. */
  isEnabled?: boolean;
  text: string;
  style?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  /** The style while disabled. There is no default one. */
  disabledStyle?: StyleProp<ViewStyle>;
  onPress?: () => void;
}

/** A button in the colours of its `buttonType`. New screens use `MainButton`. */
export function TXButton({
  buttonType,
  colors,
  isEnabled,
  text,
  style,
  containerStyle,
  disabledStyle,
  onPress,
}: Props) {
  const typeStyle = getStyle(buttonType);
  const label = <TXText style={style}>{text}</TXText>;
  if (!isEnabled) {
    return (
      <View role="button" aria-disabled style={[typeStyle.shape, containerStyle, disabledStyle]}>
        {label}
      </View>
    );
  }
  return (
    <DebouncedButton withRipple onPress={onPress} style={[typeStyle.shape, containerStyle]}>
      <GradientFill colors={colors ?? typeStyle.colors} />
      {label}
    </DebouncedButton>
  );
}

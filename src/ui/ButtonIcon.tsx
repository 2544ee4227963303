// Only used in the gallery: new code uses the other buttons in this folder.

import { ActivityIndicator, type ImageStyle, type StyleProp, StyleSheet } from 'react-native';
import { normalize } from '@/platform';
import type { ImageSource } from '@/src/images/ImageSource';
import { shadowForLabel } from './Button';
import { ButtonBox, type ButtonBoxProps } from './ButtonBox';
import type { FontWeight } from './Text';
import { TextIcon } from './TextIcon';
import { TouchableView } from './TouchableView';
import { COLORS } from './theme/COLORS';

interface ButtonIconProps extends Omit<ButtonBoxProps, 'children'> {
  text: string;
  fontSize?: number;
  fontWeight?: FontWeight;
  icon: ImageSource;
  iconStyle?: StyleProp<ImageStyle>;
  textColor?: string;
  onPress?: () => void;
  isLoading?: boolean;
  loaderColor?: string;
}

/** A button with an icon before its label. */
export function ButtonIcon({
  text,
  fontSize = 14,
  fontWeight = 'semibold',
  icon,
  iconStyle,
  ...props
}: ButtonIconProps) {
  const { textColor = COLORS.White, onPress, isLoading, loaderColor = COLORS.White, height, ...box } = props;
  return (
    <ButtonBox {...box} height={height ?? normalize(40)}>
      {/* Not disabled while loading: taps would then press the card that contains the button. */}
      <TouchableView style={styles.touch} onPress={isLoading ? undefined : onPress} aria-busy={isLoading}>
        {isLoading ? (
          <ActivityIndicator color={loaderColor} />
        ) : (
          <TextIcon
            text={text}
            textStyle={shadowForLabel(textColor)}
            textColor={textColor}
            fontSize={fontSize}
            weight={fontWeight}
            iconUrl={icon}
            iconStyle={iconStyle ?? { height: fontSize, width: fontSize }}
            containerStyle={styles.label}
          />
        )}
      </TouchableView>
    </ButtonBox>
  );
}

const styles = StyleSheet.create({
  touch: { flex: 1, justifyContent: 'center' },
  label: { alignSelf: 'center', paddingHorizontal: 8 },
});

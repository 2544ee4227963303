import { ActivityIndicator, type ImageStyle, type StyleProp } from 'react-native';
import { normalize } from '@/platform';
import type { ImageSource } from '@/src/images/ImageSource';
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
      {isLoading ? (
        <ActivityIndicator color={loaderColor} />
      ) : (
        <TouchableView onPress={onPress}>
          <TextIcon
            text={text}
            textColor={textColor}
            fontSize={fontSize}
            weight={fontWeight}
            iconUrl={icon}
            iconStyle={iconStyle ?? { height: fontSize, width: fontSize }}
            containerStyle={{ alignSelf: 'center', paddingHorizontal: 8 }}
          />
        </TouchableView>
      )}
    </ButtonBox>
  );
}

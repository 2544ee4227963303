import type { ReactNode } from 'react';
import type { ImageStyle, StyleProp, TextStyle, ViewStyle } from 'react-native';
import type { ImageSource } from '@/src/images/ImageSource';
import { EmptyView } from './EmptyView';
import { Image } from './Image';
import { Row } from './Row';
import { type FontWeight, Text } from './Text';
import { globalStyles } from './theme/globalStyles';

export interface IconProps {
  iconUrl?: ImageSource;
  iconStyle?: StyleProp<ImageStyle>;
  /** An element that is shown if there is no `iconUrl`. */
  icon?: ReactNode;
}

export const Icon = ({ iconUrl, iconStyle, icon }: IconProps) =>
  iconUrl ? <Image source={iconUrl} style={iconStyle} /> : icon;

interface TextIconProps extends IconProps {
  text?: string | number;
  textColor?: string;
  fontSize?: number;
  textStyle?: StyleProp<TextStyle>;
  weight?: FontWeight;
  /** Whether the icon is before the text, not after it. */
  isLeft?: boolean;
  space?: number;
  containerStyle?: StyleProp<ViewStyle>;
}

export function TextIcon({ text, textColor, fontSize, textStyle, weight = 'light', ...props }: TextIconProps) {
  const { isLeft = true, space = 6, containerStyle, ...icon } = props;
  return (
    <Row contentGravity="flex-start" style={containerStyle}>
      {isLeft && <Icon {...icon} />}
      {isLeft && <EmptyView space={space} />}
      <Text color={textColor} fontSize={fontSize} weight={weight} style={[globalStyles.shrinks, textStyle]}>
        {text}
      </Text>
      {!isLeft && <EmptyView space={space} />}
      {!isLeft && <Icon {...icon} />}
    </Row>
  );
}

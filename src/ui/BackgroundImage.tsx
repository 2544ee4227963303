import type { ReactNode } from 'react';
import { type DimensionValue, ImageBackground, type StyleProp, type ViewStyle } from 'react-native';
import type { ImageSource } from '@/src/images/ImageSource';
import { imageViewSource } from './imageViewSource';

interface BackgroundImageProps {
  source: ImageSource | undefined;
  width?: DimensionValue;
  height?: DimensionValue;
  style?: StyleProp<ViewStyle>;
  tintColor?: string;
  children?: ReactNode;
}

export function BackgroundImage({ source, width, height, style, tintColor, children }: BackgroundImageProps) {
  return (
    <ImageBackground
      source={imageViewSource(source)}
      tintColor={tintColor}
      style={[width ? { width } : null, height ? { height } : null, style]}
    >
      {children}
    </ImageBackground>
  );
}

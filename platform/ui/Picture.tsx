import type { ImageStyle, StyleProp } from 'react-native';
import { type PictureName, pictures } from '@/platform/assets/pictures';
import { Image } from './Image';

export type { PictureName };

interface Props {
  name: PictureName;
  /** Width and height, in units already scaled to the screen. The picture is fitted into them. */
  size: number;
  /** If different from the width. */
  height?: number;
  style?: StyleProp<ImageStyle>;
  /** Only needed if no text next to the picture describes it. */
  label?: string;
}

export function Picture({ name, size, height = size, style, label }: Props) {
  return (
    <Image
      source={pictures[name]}
      resizeMode="contain"
      aria-hidden={!label}
      alt={label}
      style={[{ height, width: size }, style]}
    />
  );
}

import type { ImageStyle, StyleProp } from 'react-native';
import { type PictureName, pictures } from '@/platform/assets/pictures';
import { Image } from './Image';

export type { PictureName };

interface Props {
  name: PictureName;
  /** Width and height, already scaled to the screen; the picture fits itself in. */
  size: number;
  /** For pictures that are not square. */
  height?: number;
  style?: StyleProp<ImageStyle>;
  /** Only for a picture that says something which no text beside it does. */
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

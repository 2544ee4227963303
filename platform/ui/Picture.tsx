import type { ImageStyle, StyleProp } from 'react-native';
import { type PictureName, pictures } from '@/platform/assets/pictures';
import { Image } from './Image';

export type { PictureName };

interface Props {
  name: PictureName;
  /** Width and height, already scaled with `normalize`. The picture is fitted into them. */
  size: number;
  /** If different from the width. */
  height?: number;
  style?: StyleProp<ImageStyle>;
  /** Only needed if no text next to the picture describes it. */
  label?: string;
}

/** A picture that is part of the app, by its name. */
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

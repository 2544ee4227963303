import { type ImageStyle, Image as ImageView, type ImageProps as ImageViewProps, type StyleProp } from 'react-native';
import { usePictureRetry } from '@/platform';
import type { ImageSource } from '@/src/images/ImageSource';
import { imageViewSource } from './imageViewSource';

interface ImageProps extends Omit<ImageViewProps, 'source' | 'width' | 'height' | 'style'> {
  source: ImageSource | undefined;
  width?: ImageStyle['width'];
  height?: ImageStyle['height'];
  style?: StyleProp<ImageStyle>;
  /** 0 by default. A `borderRadius` in `style` has no effect. */
  borderRadius?: number;
  aspectRatio?: number;
  tintColor?: string;
}

/** The game's image component. If a picture fails to load, it is loaded again when the connection returns. */
export function Image({
  source,
  width,
  height,
  style,
  borderRadius = 0,
  aspectRatio,
  resizeMode = 'contain',
  onError,
  ...rest
}: ImageProps) {
  const { attempt, retryLater } = usePictureRetry(onError);
  return (
    <ImageView
      {...rest}
      key={attempt}
      onError={retryLater}
      source={imageViewSource(source)}
      resizeMode={resizeMode}
      style={[
        // An undefined size leaves the picture at its own size, while 0 is applied.
        width !== undefined && { width },
        height !== undefined && { height },
        style,
        { borderRadius },
        aspectRatio !== undefined && { aspectRatio },
      ]}
    />
  );
}

import type { ImageRequireSource, ImageURISource } from 'react-native';
import { nativeImageAddress } from '@/device/nativeImage';
import type { ImageSource } from '@/src/images/ImageSource';

/** Converts one of our image sources for React Native's Image. Animated images need this as well. */
export function imageViewSource(source: ImageSource | undefined): ImageRequireSource | ImageURISource | undefined {
  if (typeof source !== 'object' || !('isNativeImage' in source)) return source;
  return { uri: nativeImageAddress(source.uri) };
}

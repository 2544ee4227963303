import type { ImageRequireSource, ImageURISource } from 'react-native';
import { nativeImageAddress } from '@/device/nativeImage';
import type { ImageSource } from '@/src/images/ImageSource';

/** Converts an image source for React Native's `Image`. Native images are part of the phone app, and found by name. */
export function imageViewSource(source: ImageSource | undefined): ImageRequireSource | ImageURISource | undefined {
  if (typeof source !== 'object' || !('isNativeImage' in source)) return source;
  return { uri: nativeImageAddress(source.uri) };
}

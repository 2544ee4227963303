import type { ImageRequireSource, ImageURISource } from 'react-native';
import { nativeImageAddress } from '@/device/nativeImage';
import type { ImageSource } from '@/src/images/ImageSource';

/**
 * Converts an image source of this app to one for React Native's `Image`. Only native images differ: they are part of
 * the phone app itself, not of its JavaScript bundle, and are found by name.
 */
export function imageViewSource(source: ImageSource | undefined): ImageRequireSource | ImageURISource | undefined {
  if (typeof source !== 'object' || !('isNativeImage' in source)) return source;
  return { uri: nativeImageAddress(source.uri) };
}

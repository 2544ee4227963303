import type { ImageRequireSource, ImageURISource } from 'react-native';
import { nativeImageAddress } from '@/device/nativeImage';
import type { ImageSource } from '@/src/images/ImageSource';

/** What the toolkit's image view takes for one of our sources; animated images need it as well. */
export function imageViewSource(source: ImageSource | undefined): ImageRequireSource | ImageURISource | undefined {
  if (typeof source !== 'object' || !('isNativeImage' in source)) return source;
  return { uri: nativeImageAddress(source.uri) };
}

import type { ImageRequireSource, ImageURISource } from 'react-native';

/** An image that the native app provides under a name of its own. */
export interface NativeImage {
  readonly uri: string;
  readonly isNativeImage: true;
}

/** A bundled image, one that the native app provides, or one from a URL. */
export type ImageSource = ImageRequireSource | NativeImage | ImageURISource;

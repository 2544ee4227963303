import type { ImageRequireSource, ImageURISource } from 'react-native';

/** A picture that the host app holds under a name of its own. */
export interface NativeImage {
  readonly uri: string;
  readonly isNativeImage: true;
}

/** A packaged picture, one that the host app holds, or one from an address. */
export type ImageSource = ImageRequireSource | NativeImage | ImageURISource;

import type { ImageRequireSource, ImageURISource } from 'react-native';

/** An image that is part of the native app instead of the JavaScript bundle, and is found by its name. */
export interface NativeImage {
  readonly uri: string;
  readonly isNativeImage: true;
}

/** An image of the JavaScript bundle, of the native app, or from a URL. */
export type ImageSource = ImageRequireSource | NativeImage | ImageURISource;

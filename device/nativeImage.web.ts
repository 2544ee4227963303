import type { NativeImageAddress } from './nativeImage.types';

/**
 * Returns the address of an image that phones find in the native app, under a name such as "asset:/custom/glow.webp" or
 * "close". For browsers, these images are in the folder public/native.
 */
export const nativeImageAddress: NativeImageAddress = (name) => {
  const file = name.replace('asset:/custom/', '');
  return `/native/${file.includes('.') ? file : `${file}.png`}`;
};

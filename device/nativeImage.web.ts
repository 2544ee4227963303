import type { NativeImageAddress } from './nativeImage.types';

/** In browsers, the native app's images are in public/native: "close" is close.png, "asset:/custom/a.webp" a.webp. */
export const nativeImageAddress: NativeImageAddress = (name) => {
  const file = name.replace('asset:/custom/', '');
  return `/native/${file.includes('.') ? file : `${file}.png`}`;
};

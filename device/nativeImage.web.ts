import type { NativeImageAddress } from './nativeImage.types';

// The page's server stores the host app's pictures in one folder.
export const nativeImageAddress: NativeImageAddress = (name) => {
  const file = name.replace('asset:/custom/', '');
  return `/native/${file.includes('.') ? file : `${file}.png`}`;
};

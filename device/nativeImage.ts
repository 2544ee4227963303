import type { NativeImageAddress } from './nativeImage.types';

/** React Native finds the images that are part of the native app by their name alone. */
export const nativeImageAddress: NativeImageAddress = (name) => name;

import type { NativeImageAddress } from './nativeImage.types';

export const nativeImageAddress: NativeImageAddress = (name) => name;

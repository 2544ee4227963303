import { system } from '@/device/system';
import type { NativeImage } from './ImageSource';

/** WebP files lie in the Android package's assets, PNG files are its drawables, which have names without an ending. */
export function getNativeAssetSource(fileName: string): NativeImage {
  const isAsset = fileName.endsWith('.webp') && system === 'android';
  const uri = isAsset ? `asset:/custom/${fileName}` : fileName.replace(/\.png$/, '');
  return { uri, isNativeImage: true };
}

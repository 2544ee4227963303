import { system } from '@/device/system';
import type { NativeImage } from './ImageSource';

/** Returns the source of an image that is part of the native app. */
export function getNativeAssetSource(fileName: string): NativeImage {
  // On Android, WebP files are assets of the package. PNG files are drawables, which have no extension in their names.
  const isAsset = fileName.endsWith('.webp') && system === 'android';
  const uri = isAsset ? `asset:/custom/${fileName}` : fileName.replace(/\.png$/, '');
  return { uri, isNativeImage: true };
}

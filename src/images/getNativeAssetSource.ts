import { system } from '@/device/system';
import type { NativeImage } from './ImageSource';

/** On Android, WebP files are assets of the package, while PNG files are drawables, whose names have no extension. */
export function getNativeAssetSource(fileName: string): NativeImage {
  const isAsset = fileName.endsWith('.webp') && system === 'android';
  const uri = isAsset ? `asset:/custom/${fileName}` : fileName.replace(/\.png$/, '');
  return { uri, isNativeImage: true };
}

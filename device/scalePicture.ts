import { File } from 'expo-file-system';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { jpegName } from './jpegName';
import { MAX_PIXELS, type ScalePicture } from './scalePicture.types';

/** Makes a picture small enough to upload: returns a JPEG of at most `maxPixels` in width and height. */
export const scalePicture: ScalePicture = async ({ uri, name }, maxPixels = MAX_PIXELS, quality = 1) => {
  const context = ImageManipulator.manipulate(uri);
  const original = await context.renderAsync();
  const isWide = original.width >= original.height;
  const isLarge = Math.max(original.width, original.height) > maxPixels;
  const scaled = isLarge
    ? await context.resize(isWide ? { width: maxPixels } : { height: maxPixels }).renderAsync()
    : original;
  const saved = await scaled.saveAsync({ compress: quality, format: SaveFormat.JPEG });
  return { uri: saved.uri, name: jpegName(name), mimeType: 'image/jpeg', sizeBytes: new File(saved.uri).size };
};

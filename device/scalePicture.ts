import { File } from 'expo-file-system';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { jpegName } from './jpegName';
import { MAX_PIXELS, type ScalePicture } from './scalePicture.types';

export const scalePicture: ScalePicture = async ({ uri, name }, maxPixels = MAX_PIXELS, quality = 1) => {
  const context = ImageManipulator.manipulate(uri);
  const whole = await context.renderAsync();
  const isWide = whole.width >= whole.height;
  const isLarge = Math.max(whole.width, whole.height) > maxPixels;
  const scaled = isLarge
    ? await context.resize(isWide ? { width: maxPixels } : { height: maxPixels }).renderAsync()
    : whole;
  const saved = await scaled.saveAsync({ compress: quality, format: SaveFormat.JPEG });
  return { uri: saved.uri, name: jpegName(name), mimeType: 'image/jpeg', sizeBytes: new File(saved.uri).size };
};

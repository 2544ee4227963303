import { jpegName } from './jpegName';
import { MAX_PIXELS, type ScalePicture } from './scalePicture.types';

/** Makes a picture small enough to upload: returns a JPEG of at most `maxPixels` in width and height. */
export const scalePicture: ScalePicture = async ({ uri, name }, maxPixels = MAX_PIXELS, quality = 1) => {
  const picture = await createImageBitmap(await (await fetch(uri)).blob());
  const scale = Math.min(1, maxPixels / Math.max(picture.width, picture.height));
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(picture.width * scale);
  canvas.height = Math.round(picture.height * scale);
  const context = canvas.getContext('2d');
  if (!context) throw new Error('This browser cannot draw');
  // JPEGs have no transparency: those parts would become black.
  context.fillStyle = 'white';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.drawImage(picture, 0, 0, canvas.width, canvas.height);
  picture.close();
  const jpeg = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', quality));
  if (!jpeg) throw new Error('This picture is too large for the browser');
  return { uri: URL.createObjectURL(jpeg), name: jpegName(name), mimeType: jpeg.type, sizeBytes: jpeg.size };
};

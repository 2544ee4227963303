import type { PickedFile } from './pickers';

/** The maximum width and height of a photo. */
export const MAX_PIXELS = 2048;

/**
 * Returns the picture as a JPEG of at most `maxPixels` in width and height. Smaller pictures keep their size.
 * `quality`: at most 1. Throws if the file is not a picture.
 */
export type ScalePicture = (file: PickedFile, maxPixels?: number, quality?: number) => Promise<PickedFile>;

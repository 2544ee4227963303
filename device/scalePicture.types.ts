import type { PickedFile } from './pickers';

/** The maximum width and height, unless the caller sets another. */
export const MAX_PIXELS = 2048;

/**
 * Makes a picture small enough to upload: returns a JPEG of at most `maxPixels` in width and height. Smaller pictures
 * keep their size. `quality` is that of the JPEG, from 0 to 1. Throws if the file is not a picture.
 */
export type ScalePicture = (file: PickedFile, maxPixels?: number, quality?: number) => Promise<PickedFile>;

import type { PickedFile } from './pickers';

/** The largest photo, each way. */
export const MOST_PIXELS = 2048;

/**
 * The picture as a JPEG of at most so many pixels each way; a small one stays as small. `quality`: at most 1. Throws for
 * what is none.
 */
export type ScalePicture = (file: PickedFile, mostPixels?: number, quality?: number) => Promise<PickedFile>;

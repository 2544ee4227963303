import type { DeleteTempFile } from './deleteTempFile.types';

/** Frees the copy that the browser keeps in memory for a `blob:` address. */
export const deleteTempFile: DeleteTempFile = (uri) => URL.revokeObjectURL(uri);

import type { DeleteTempFile } from './deleteTempFile.types';

export const deleteTempFile: DeleteTempFile = (uri) => URL.revokeObjectURL(uri);

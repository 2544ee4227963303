import { File, Paths } from 'expo-file-system';
import type { DeleteTempFile } from './deleteTempFile.types';

export const deleteTempFile: DeleteTempFile = (uri) => {
  // Only removes copies: the user's own files are stored elsewhere.
  if (!uri.startsWith(Paths.cache.uri)) return;
  const file = new File(uri);
  if (file.exists) file.delete();
};

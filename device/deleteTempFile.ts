import { File, Paths } from 'expo-file-system';
import type { DeleteTempFile } from './deleteTempFile.types';

export const deleteTempFile: DeleteTempFile = (uri) => {
  // The app's copies are in its cache folder. A file anywhere else is the user's own.
  if (!uri.startsWith(Paths.cache.uri)) return;
  const file = new File(uri);
  if (file.exists) file.delete();
};

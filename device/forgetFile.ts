import { File, Paths } from 'expo-file-system';
import type { ForgetFile } from './forgetFile.types';

export const forgetFile: ForgetFile = (uri) => {
  // Only copies: the user's own files lie elsewhere.
  if (!uri.startsWith(Paths.cache.uri)) return;
  const file = new File(uri);
  if (file.exists) file.delete();
};

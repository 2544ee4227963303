import { isAvailableAsync, shareAsync } from 'expo-sharing';
import type { SaveForUser } from './downloads.types';
import { files } from './files';
import { safeFileName } from './safePath';

/** The share sheet lets the user keep the file wherever the phone allows it. */
export const saveForUser: SaveForUser = async ({ name, content, mimeType }) => {
  const path = `downloads/${safeFileName(name)}`;
  await files.write(path, content);
  if (await isAvailableAsync()) await shareAsync(await files.address(path), { mimeType });
};

import type { SaveForUser } from './downloads.types';
import { safeFileName } from './safePath';

const READING_MS = 60_000;

export const saveForUser: SaveForUser = async ({ name, content, mimeType }) => {
  const address = URL.createObjectURL(new Blob([content as BlobPart], { type: mimeType }));
  const link = document.createElement('a');
  link.href = address;
  link.download = safeFileName(name);
  link.click();
  // Some browsers read the file only after this function has returned.
  setTimeout(() => URL.revokeObjectURL(address), READING_MS);
  return true;
};

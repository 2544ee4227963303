import type { SaveForUser } from './downloads.types';
import { safeFileName } from './safePath';

/** Lets the browser download the file. */
export const saveForUser: SaveForUser = async ({ name, content, mimeType }) => {
  const address = URL.createObjectURL(new Blob([content as BlobPart], { type: mimeType }));
  const link = document.createElement('a');
  link.href = address;
  link.download = safeFileName(name);
  link.click();
  URL.revokeObjectURL(address);
  return true;
};

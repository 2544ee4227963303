import type { SaveForUser } from './downloads.types';
import { safeFileName } from './safePath';

const READING_MS = 60_000;

const { userAgent } = navigator;
const isHomeScreenApp = 'standalone' in navigator && navigator.standalone === true;

/**
 * Whether another app, such as one for messages, shows the page in a browser of its own. Those ignore downloads. On
 * iPhones, only they and pages that open from the home screen don't call themselves Safari.
 */
export const areDownloadsIgnored =
  userAgent.includes('; wv)') || (/iPhone|iPad/.test(userAgent) && !userAgent.includes('Safari/') && !isHomeScreenApp);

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

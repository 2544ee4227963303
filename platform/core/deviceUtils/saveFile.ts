import { areDownloadsIgnored, saveForUser } from '@/device/downloads';
import type { SaveForUser } from '@/device/downloads.types';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { showToastMessage } from '../utils/userMessages';

/** Saves a file with `saveForUser`. Where that would do nothing, tells the user what to do instead. */
export const saveFile: SaveForUser = async (file) => {
  if (!areDownloadsIgnored) return saveForUser(file);
  showToastMessage(languagesJson.getValue('myTransactions', 'openInBrowser'), true, true);
  return false;
};

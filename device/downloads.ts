import { Directory, File } from 'expo-file-system';
import { isAvailableAsync, shareAsync } from 'expo-sharing';
import { PermissionsAndroid, Platform } from 'react-native';
import type { SaveForUser, UserFile } from './downloads.types';
import { files } from './files';
import { withNativeScreen } from './popupOrder';
import { safeFileName } from './safePath';
import { system } from './system';

const DOWNLOADS = 'file:///storage/emulated/0/Download';
/** From this API level of Android, apps need no permission to add files to that folder. */
const NO_PERMISSION_API_LEVEL = 30;

function saveToDownloads(name: string, { content, mimeType }: UserFile): boolean {
  const folder = new Directory(DOWNLOADS);
  const file = new File(folder, name);
  if (file.exists) return false;
  try {
    folder.createFile(name, mimeType).write(content);
    return true;
  } catch {
    // The name may also be taken by a file that the app cannot see, such as one from before a reinstallation. If the
    // phone is full, the incomplete file is removed.
    if (file.exists) file.delete();
    return false;
  }
}

/** A share sheet still closes for this long after its promise has settled. */
const SHEET_CLOSING_MS = 600;
const waitForSheetToClose = () => new Promise((resolve) => setTimeout(resolve, SHEET_CLOSING_MS));
let lastSheet: Promise<unknown> = Promise.resolve();

/** Opens share sheets one at a time: phones refuse a second one, and iOS does not even report that. */
function share(address: string, { mimeType, waitUntilPlayerIsFree }: UserFile) {
  // If iOS could not open the sheet, its promise never settles. `closed` resolves in that case.
  const openSheet = (closed: Promise<void>) => Promise.race([shareAsync(address, { mimeType }), closed]);
  const sheet = lastSheet.then(waitUntilPlayerIsFree).then(() => withNativeScreen(openSheet));
  lastSheet = sheet.then(waitForSheetToClose, waitForSheetToClose);
  return sheet;
}

export const areDownloadsIgnored = false;

/** On Android, saves to the downloads folder. On iOS, or if that fails, the user chooses a place in the share sheet. */
export const saveForUser: SaveForUser = async (file) => {
  const name = safeFileName(file.name);
  const uniqueName = name.replace(/(\.\w+)?$/, `_${Date.now()}$1`);
  if (system === 'android') {
    if (Number(Platform.Version) < NO_PERMISSION_API_LEVEL) {
      await file.waitUntilPlayerIsFree?.();
      await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.WRITE_EXTERNAL_STORAGE).catch(() => {});
    }
    if (saveToDownloads(name, file) || saveToDownloads(uniqueName, file)) return true;
  }
  const path = `downloads/${(await files.exists(`downloads/${name}`)) ? uniqueName : name}`;
  await files.write(path, file.content);
  if (await isAvailableAsync()) await share(await files.address(path), file);
  return false;
};

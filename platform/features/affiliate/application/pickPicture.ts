import { deleteTempFile } from '@/device/deleteTempFile';
import { pickImage } from '@/device/pickers';
import { scalePicture } from '@/device/scalePicture';
import { atLogout } from '@/platform/core/session/atLogout';
import { showMessageHandler } from '@/platform/core/utils/userMessages';
import type { PickedFile } from '../influencerActions';

const MAX_PIXELS = 1_920;
const JPEG_QUALITY = 0.9;
const localCopies = new Set<string>();

/** Deletes the app's copies of the chosen pictures, because these show identity and bank documents. */
export function deletePickedPictures() {
  for (const uri of localCopies) deleteTempFile(uri);
  localCopies.clear();
}
atLogout(deletePickedPictures, { alsoWhenLogoutBegins: true });

/**
 * Returns a scaled-down picture, or undefined if nothing was chosen or the file is not a picture. `onPicked` gets the
 * file's name before the scaling. `purpose` names the input: if Android returns a picture late, because it had closed
 * the app's window, only the same input gets it.
 */
export async function pickPicture(
  purpose: string,
  onPicked: (fileName: string) => void,
): Promise<PickedFile | undefined> {
  try {
    const picked = await pickImage('library', purpose);
    if (picked.state !== 'picked') return undefined;
    localCopies.add(picked.file.uri);
    onPicked(picked.file.name);
    const { uri, name, mimeType } = await scalePicture(picked.file, MAX_PIXELS, JPEG_QUALITY);
    localCopies.add(uri);
    return { uri, name, type: mimeType };
  } catch {
    showMessageHandler({ title: 'This file is not a picture. Please choose another one.' });
    return undefined;
  }
}

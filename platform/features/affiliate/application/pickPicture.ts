import { deleteTempFile } from '@/device/deleteTempFile';
import { pickImage } from '@/device/pickers';
import { scalePicture } from '@/device/scalePicture';
import { atLogout } from '@/platform/core/session/atLogout';
import { showMessageHandler } from '@/platform/core/utils/userMessages';
import type { PickedFile } from '../influencerActions';

const MAX_PIXELS = 1_920;
const QUALITY = 0.9;
const copies = new Set<string>();

/** Deletes the local copies, so that no picture of a document stays on the device. */
export function deletePickedPictures() {
  for (const uri of copies) deleteTempFile(uri);
  copies.clear();
}
atLogout(deletePickedPictures);

/** Returns undefined if nothing was picked or, after a message to the player, if the file is not a picture. */
export async function pickPicture(purpose: string, onNamed: (name: string) => void): Promise<PickedFile | undefined> {
  try {
    const picked = await pickImage('library', purpose);
    if (picked.state !== 'picked') return undefined;
    copies.add(picked.file.uri);
    onNamed(picked.file.name);
    const { uri, name, mimeType } = await scalePicture(picked.file, MAX_PIXELS, QUALITY);
    copies.add(uri);
    return { uri, name, type: mimeType };
  } catch {
    showMessageHandler({ title: 'This file is not a picture. Please choose another one.' });
    return undefined;
  }
}

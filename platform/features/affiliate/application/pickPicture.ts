import { forgetFile } from '@/device/forgetFile';
import { pickImage } from '@/device/pickers';
import { scalePicture } from '@/device/scalePicture';
import { atLogout } from '@/platform/core/session/atLogout';
import { showMessageHandler } from '@/platform/core/utils/userMessages';
import type { PickedFile } from '../influencerActions';

const MOST_PIXELS = 1_920;
const QUALITY = 0.9;
const copies = new Set<string>();

/** No picture of a paper stays on the device. */
export function forgetPictures() {
  for (const uri of copies) forgetFile(uri);
  copies.clear();
}
atLogout(forgetPictures);

/** Undefined when none was chosen, or what was chosen is none: the player then reads so. */
export async function pickPicture(onNamed: (name: string) => void): Promise<PickedFile | undefined> {
  try {
    const picked = await pickImage('library');
    if (picked.state !== 'picked') return undefined;
    copies.add(picked.file.uri);
    onNamed(picked.file.name);
    const { uri, name, mimeType } = await scalePicture(picked.file, MOST_PIXELS, QUALITY);
    copies.add(uri);
    return { uri, name, type: mimeType };
  } catch {
    showMessageHandler({ title: 'This file is not a picture. Please choose another one.' });
    return undefined;
  }
}

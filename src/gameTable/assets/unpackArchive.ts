import { type UnzipFileInfo, unzipSync } from 'fflate';
import { files } from '@/device/files';
import { safePath } from '@/device/safePath';

const MAX_FILES = 1_000;
const MAX_BYTES = 50_000_000;

/** Unpacks into the folder. An archive with a single entry that would lie elsewhere, or with too much, is refused whole. */
export async function unpackArchive(archive: string, folder: string) {
  const content = unzipSync(await files.readBytes(archive), { filter: checkedEntries() });
  await Promise.all(Object.entries(content).map(([name, bytes]) => files.write(`${folder}/${name}`, bytes)));
}

/** Asked for every entry before anything is written. Folders come with their files. */
function checkedEntries() {
  let count = 0;
  let bytes = 0;
  return ({ name, originalSize }: UnzipFileInfo): boolean => {
    safePath(name.replace(/\/$/, ''));
    count += 1;
    bytes += originalSize;
    if (count > MAX_FILES || bytes > MAX_BYTES) throw new Error('The archive is too large');
    return !name.endsWith('/');
  };
}

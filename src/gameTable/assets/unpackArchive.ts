import { type UnzipFileInfo, unzipSync } from 'fflate';
import { files } from '@/device/files';
import { safePath } from '@/device/safePath';

const MAX_FILES = 1_000;
const MAX_BYTES = 50_000_000;
/** How much is unpacked at a time: little enough for a slow phone to keep rendering frames in between. */
const BATCH_BYTES = 100_000;

/** Unpacks into the folder. Refuses an archive that is too large or has any entry outside the folder. */
export async function unpackArchive(archive: string, folder: string) {
  const packed = await files.readBytes(archive);
  for (const names of batchesOf(checkedEntries(packed))) {
    const content = unzipSync(packed, { filter: ({ name }) => names.has(name) });
    await Promise.all(Object.entries(content).map(([name, bytes]) => files.write(`${folder}/${name}`, bytes)));
    await new Promise((proceed) => setTimeout(proceed));
  }
}

/** Checks every entry before anything is unpacked. Folders are left out: they are created with their files. */
function checkedEntries(packed: Uint8Array): UnzipFileInfo[] {
  const entries: UnzipFileInfo[] = [];
  let bytes = 0;
  const check = (entry: UnzipFileInfo) => {
    safePath(entry.name.replace(/\/$/, ''));
    bytes += entry.originalSize;
    if (entries.push(entry) > MAX_FILES || bytes > MAX_BYTES) throw new Error('The archive is too large');
    // Only list the entry, don't unpack it yet.
    return false;
  };
  unzipSync(packed, { filter: check });
  return entries.filter(({ name }) => !name.endsWith('/'));
}

/** Groups the names of the entries that are unpacked together. */
function batchesOf(entries: UnzipFileInfo[]): Set<string>[] {
  const batches: Set<string>[] = [];
  let bytesLeft = 0;
  for (const { name, originalSize } of entries) {
    if (batches.length === 0 || originalSize > bytesLeft) {
      batches.push(new Set());
      bytesLeft = BATCH_BYTES;
    }
    batches.at(-1)?.add(name);
    bytesLeft -= originalSize;
  }
  return batches;
}

import { type UnzipFileInfo, unzipSync } from 'fflate';
import { files } from '@/device/files';
import { safePath } from '@/device/safePath';

const MAX_FILES = 1_000;
const MAX_BYTES = 50_000_000;
/** A weak phone unpacks so much while one picture is shown, and draws the next before it goes on. */
const STEP_BYTES = 100_000;

/** Unpacks into the folder. An archive with a single entry that would lie elsewhere, or with too much, is refused whole. */
export async function unpackArchive(archive: string, folder: string) {
  const packed = await files.readBytes(archive);
  for (const names of stepsOf(checkedEntries(packed))) {
    const content = unzipSync(packed, { filter: ({ name }) => names.has(name) });
    await Promise.all(Object.entries(content).map(([name, bytes]) => files.write(`${folder}/${name}`, bytes)));
    await new Promise((proceed) => setTimeout(proceed));
  }
}

/** Looks at every entry before anything is unpacked. Folders come with their files. */
function checkedEntries(packed: Uint8Array): UnzipFileInfo[] {
  const entries: UnzipFileInfo[] = [];
  let bytes = 0;
  const look = (entry: UnzipFileInfo) => {
    safePath(entry.name.replace(/\/$/, ''));
    bytes += entry.originalSize;
    if (entries.push(entry) > MAX_FILES || bytes > MAX_BYTES) throw new Error('The archive is too large');
    return false;
  };
  unzipSync(packed, { filter: look });
  return entries.filter(({ name }) => !name.endsWith('/'));
}

/** The names of what is unpacked at one go. */
function stepsOf(entries: UnzipFileInfo[]): Set<string>[] {
  const steps: Set<string>[] = [];
  let room = 0;
  for (const { name, originalSize } of entries) {
    if (steps.length === 0 || originalSize > room) {
      steps.push(new Set());
      room = STEP_BYTES;
    }
    steps.at(-1)?.add(name);
    room -= originalSize;
  }
  return steps;
}

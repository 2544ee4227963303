import { timeLimit } from '@/device/awakeTime';
import { files } from '@/device/files';
import { safePath } from '@/device/safePath';
import { reportError } from '@/platform';
import { cacheGetData, cacheStoreData } from '@/src/core/asyncStorageStore';
import { AssetType, getAssetFileMetaFromUri, getAssetTypeFromExtension } from './assetNames';
import { unpackArchive } from './unpackArchive';

const DOWNLOAD_LIMIT_MS = 60_000;
const FURTHER_ATTEMPTS = 3;

/** A file that the settings name. */
interface WantedAsset {
  name: string;
  extension: string;
  url: string;
  type: AssetType;
  /** When the server's file changed. */
  mtime?: number;
  ctime?: number;
}

/** A file on this device. */
export interface AssetEntry {
  name: string;
  extension: string;
  fullName: string;
  /** Its path below the app's own documents folder. */
  uri: string;
  type: AssetType;
  /** The folder that holds it, or what the listing was made for. */
  tag?: string;
  ctime: number;
  mtime: number;
  isUnzippedAsset?: boolean;
}

/** A group of files that belong together. */
export interface AssetView {
  id: string;
  /** With one the group is replaced as a whole; without, file by file. */
  versionId?: string;
  assets?: readonly WantedAsset[];
}

interface Found extends Omit<AssetView, 'assets'> {
  assets?: AssetEntry[];
}

/** Brings the group's folder in line with the settings, and tells what is in it. */
export async function updateAndGetAssets(view: AssetView): Promise<Found> {
  const { id, versionId, assets } = view;
  if (!assets) return { id, versionId };
  const found = versionId ? await updateByVersion(id, versionId, assets) : await updateByFile(id, assets);
  return { ...view, assets: found };
}

export async function readAsset(uri: string, type: AssetType): Promise<unknown> {
  const text = await files.readText(uri);
  return type === AssetType.Json ? JSON.parse(text) : text;
}

export const writeAsset = (uri: string, text: string): Promise<void> => files.write(uri, text);

async function updateByVersion(id: string, versionId: string, wanted: readonly WantedAsset[]): Promise<AssetEntry[]> {
  const versionKey = `asset:version:${id}`;
  const folder = plainName(`${id}_${versionId}`);
  const stored = await cacheGetData(versionKey);
  // The folder may have been emptied from outside.
  if (stored === versionId && (await files.exists(folder))) return listAssetsInFolder(folder);
  // A download that broke off may have left some files.
  await files.remove(folder);
  const found = await downloadAssetsToFolder(folder, wanted);
  void cacheStoreData(versionKey, versionId);
  if (stored && stored !== versionId) {
    files
      .remove(plainName(`${id}_${stored}`))
      .catch((error) => reportError(error, '[checkDiffDownloadAssets] Error deleting assets'));
  }
  return found;
}

async function updateByFile(id: string, wanted: readonly WantedAsset[]): Promise<AssetEntry[]> {
  const listed = await listAssetsInFolder(plainName(id), id);
  const own = firstOfEachName(listed.filter(({ isUnzippedAsset }) => !isUnzippedAsset));
  const isNew = ({ name }: WantedAsset) => !listed.some((file) => file.name === name);
  const isModified = (entry: WantedAsset) => {
    const file = own.find(({ name }) => name === entry.name);
    return file !== undefined && (entry.mtime ?? entry.ctime ?? 0) > file.mtime;
  };
  const modified = wanted.filter(isModified);
  const downloaded = await downloadAssetsToFolder(id, [...wanted.filter(isNew), ...modified]);

  const isWanted = ({ name }: AssetEntry) => wanted.some((entry) => entry.name === name);
  for (const { uri } of own.filter((file) => !isWanted(file))) void files.remove(uri).catch(() => {});
  const existing = own.filter((file) => isWanted(file) && !modified.some(({ name }) => name === file.name));
  const found = [...downloaded, ...existing];
  return modified.length > 0 ? firstOfEachName(found) : found;
}

const firstOfEachName = (entries: AssetEntry[]) =>
  entries.filter(({ name }, at) => entries.findIndex((other) => other.name === name) === at);

async function downloadAssetsToFolder(folder: string, wanted: readonly WantedAsset[]): Promise<AssetEntry[]> {
  const downloaded = await Promise.all(wanted.map((entry) => downloadAsset(entry, folder, FURTHER_ATTEMPTS)));
  const archives = downloaded.filter(({ type }) => type === AssetType.Archive);
  const unpacked = await Promise.all(
    archives.map(async ({ name }) => {
      await unpackArchive(`${folder}/${name}.zip`, folder);
      return listAssetsInFolder(folder, name, true);
    }),
  );
  return [...downloaded, ...unpacked.flat()];
}

export async function downloadAsset(entry: WantedAsset, folder: string, retries = 0): Promise<AssetEntry> {
  const fullName = plainName(`${entry.name}.${entry.extension}`);
  const uri = `${folder}/${fullName}`;
  try {
    await files.write(uri, await fetchBytes(entry.url));
  } catch (error) {
    if (retries > 0) return downloadAsset(entry, folder, retries - 1);
    throw new Error(`[downloadAssetFile]: downloading asset ${JSON.stringify(String(error))}`, { cause: error });
  }
  const now = Date.now();
  return { ...entry, fullName, uri, ctime: now, mtime: now };
}

async function fetchBytes(url: string): Promise<Uint8Array> {
  const limit = timeLimit(DOWNLOAD_LIMIT_MS);
  try {
    const reply = await fetch(url, { signal: limit.signal });
    if (reply.status !== 200) throw new Error(`The server answered with status ${reply.status}`);
    return new Uint8Array(await reply.arrayBuffer());
  } finally {
    limit.stop();
  }
}

/** Everything below the folder that the app can use. */
async function listAssetsInFolder(folder: string, tag?: string, isUnzipped = false): Promise<AssetEntry[]> {
  const listed = await files.list(folder);
  const paths = new Set(listed.map(({ path }) => path));
  return listed.flatMap(({ path: uri, modifiedMs }) => {
    const { name, extension } = getAssetFileMetaFromUri(uri);
    if (!name || !extension) return [];
    const folders = uri
      .slice(folder.length + 1)
      .split('/')
      .slice(0, -1);
    // A folder lies beside the archive that it came from.
    const isFromArchive = folders.some((_, depth) =>
      paths.has(`${[folder, ...folders.slice(0, depth + 1)].join('/')}.zip`),
    );
    return {
      name,
      extension,
      fullName: `${name}.${extension}`,
      uri,
      type: getAssetTypeFromExtension(extension),
      tag: folders.at(-1) ?? tag,
      ctime: modifiedMs,
      mtime: modifiedMs,
      isUnzippedAsset: isUnzipped || isFromArchive,
    };
  });
}

/** Folder and file names come from remote settings: each must be one name and no way elsewhere. */
function plainName(name: string): string {
  if (safePath(name).includes('/')) throw new Error(`Not a plain name: ${JSON.stringify(name)}`);
  return name;
}

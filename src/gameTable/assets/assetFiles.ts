import { timeLimit } from '@/device/awakeTime';
import { files } from '@/device/files';
import { safePath } from '@/device/safePath';
import { reportError } from '@/platform';
import { cacheGetData, cacheStoreData } from '@/src/core/asyncStorageStore';
import { AssetType, getAssetFileMetaFromUri, getAssetTypeFromExtension } from './assetNames';
import { unpackArchive } from './unpackArchive';

const DOWNLOAD_TIMEOUT_MS = 60_000;
const MAX_RETRIES = 3;

/** A file listed in the remote settings. */
interface RemoteAsset {
  name: string;
  extension: string;
  url: string;
  type: AssetType;
  /** When the file last changed on the server. */
  mtime?: number;
  ctime?: number;
}

/** A file on this device. */
export interface AssetEntry {
  name: string;
  extension: string;
  fullName: string;
  /** Path relative to the app's documents folder. */
  uri: string;
  type: AssetType;
  /** The innermost subfolder that holds the file, or else the tag that the listing was made with. */
  tag?: string;
  ctime: number;
  mtime: number;
  isUnzippedAsset?: boolean;
}

/** A group of files that belong together. */
export interface AssetView {
  id: string;
  /** If set, the group is replaced as a whole; otherwise file by file. */
  versionId?: string;
  assets?: readonly RemoteAsset[];
}

interface Found extends Omit<AssetView, 'assets'> {
  assets?: AssetEntry[];
}

/** Updates the group's folder to match the settings and returns its files. */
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

async function updateByVersion(
  id: string,
  versionId: string,
  remoteAssets: readonly RemoteAsset[],
): Promise<AssetEntry[]> {
  const versionKey = `asset:version:${id}`;
  const folder = plainName(`${id}_${versionId}`);
  const stored = await cacheGetData(versionKey);
  // The folder may have been deleted outside the app.
  if (stored === versionId && (await files.exists(folder))) return listAssetsInFolder(folder);
  // An interrupted download may have left files behind.
  await files.remove(folder);
  const found = await downloadAssetsToFolder(folder, remoteAssets);
  void cacheStoreData(versionKey, versionId);
  if (stored && stored !== versionId) {
    files
      .remove(plainName(`${id}_${stored}`))
      .catch((error) => reportError(error, '[checkDiffDownloadAssets] Error deleting assets'));
  }
  return found;
}

async function updateByFile(id: string, remoteAssets: readonly RemoteAsset[]): Promise<AssetEntry[]> {
  const listed = await listAssetsInFolder(plainName(id), id);
  const own = uniqueByName(listed.filter(({ isUnzippedAsset }) => !isUnzippedAsset));
  const isNew = ({ name }: RemoteAsset) => !listed.some((file) => file.name === name);
  const isModified = (entry: RemoteAsset) => {
    const file = own.find(({ name }) => name === entry.name);
    return file !== undefined && (entry.mtime ?? entry.ctime ?? 0) > file.mtime;
  };
  const modified = remoteAssets.filter(isModified);
  const downloaded = await downloadAssetsToFolder(id, [...remoteAssets.filter(isNew), ...modified]);

  const isInSettings = ({ name }: AssetEntry) => remoteAssets.some((entry) => entry.name === name);
  for (const { uri } of own.filter((file) => !isInSettings(file))) void files.remove(uri).catch(() => {});
  const existing = own.filter((file) => isInSettings(file) && !modified.some(({ name }) => name === file.name));
  const found = [...downloaded, ...existing];
  return modified.length > 0 ? uniqueByName(found) : found;
}

const uniqueByName = (entries: AssetEntry[]) =>
  entries.filter(({ name }, at) => entries.findIndex((other) => other.name === name) === at);

async function downloadAssetsToFolder(folder: string, remoteAssets: readonly RemoteAsset[]): Promise<AssetEntry[]> {
  const downloaded = await Promise.all(remoteAssets.map((entry) => downloadAsset(entry, folder, MAX_RETRIES)));
  const archives = downloaded.filter(({ type }) => type === AssetType.Archive);
  const unpacked = await Promise.all(
    archives.map(async ({ name }) => {
      await unpackArchive(`${folder}/${name}.zip`, folder);
      return listAssetsInFolder(folder, name, true);
    }),
  );
  return [...downloaded, ...unpacked.flat()];
}

export async function downloadAsset(entry: RemoteAsset, folder: string, retries = 0): Promise<AssetEntry> {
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
  const limit = timeLimit(DOWNLOAD_TIMEOUT_MS);
  try {
    const reply = await fetch(url, { signal: limit.signal });
    if (reply.status !== 200) throw new Error(`The server answered with status ${reply.status}`);
    return new Uint8Array(await reply.arrayBuffer());
  } finally {
    limit.stop();
  }
}

/** Lists all files below the folder that the app can use. */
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
    // A subfolder `x` next to an archive `x.zip` was unpacked from that archive.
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

/** Folder and file names come from remote settings: each must be a plain name, not a path. */
function plainName(name: string): string {
  if (safePath(name).includes('/')) throw new Error(`Not a plain name: ${JSON.stringify(name)}`);
  return name;
}

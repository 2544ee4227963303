import { timeLimit } from '@/device/awakeTime';
import { files } from '@/device/files';
import { safePath } from '@/device/safePath';
import { inBrowser, system } from '@/device/system';
import { reportError } from '@/platform';
import { cacheGetData, cacheStoreData } from '@/src/core/asyncStorageStore';
import { AssetType, getAssetFileMetaFromUri, getAssetTypeFromExtension } from './assetNames';
import { unpackArchive } from './unpackArchive';

// Downloads files that are too large to be part of the app, so far only the emoji pack. The remote configuration lists
// the files of each group. A group with a version is downloaded as a whole, into a folder of that version. Otherwise,
// only files that are new or have changed are downloaded. Archives are unpacked into the folder that they are in.

const DOWNLOAD_TIMEOUT_MS = 60_000;
const MAX_RETRIES = 3;

/** A file that the remote configuration lists. */
interface RemoteAsset {
  name: string;
  extension: string;
  url: string;
  type: AssetType;
  /** When the file last changed on the server. `ctime` is only used without an `mtime`. */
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
  /** The subfolder that holds the file, or else the `tag` of `listAssetsInFolder`. Currently unused. */
  tag?: string;
  ctime: number;
  mtime: number;
  isUnzippedAsset?: boolean;
}

/** A group of files that belong together, as the remote configuration describes it. */
export interface AssetView {
  id: string;
  /** If set, the group is replaced as a whole; otherwise file by file. */
  versionId?: string;
  assets?: readonly RemoteAsset[];
}

interface LocalAssetView extends Omit<AssetView, 'assets'> {
  assets?: AssetEntry[];
}

/** Downloads what is missing or outdated, deletes old files, and returns the group with its files on this device. */
export async function updateAndGetAssets(view: AssetView): Promise<LocalAssetView> {
  const { id, versionId, assets } = view;
  if (!assets) return { id, versionId };
  const localAssets = versionId ? await updateByVersion(id, versionId, assets) : await updateByFile(id, assets);
  return { ...view, assets: localAssets };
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
  const storedVersion = await cacheGetData(versionKey);
  // The folder may have been deleted outside the app.
  if (storedVersion === versionId && (await files.exists(folder))) return listAssetsInFolder(folder);
  // An interrupted download may have left files behind.
  await files.remove(folder);
  const localAssets = await downloadAssetsToFolder(folder, remoteAssets);
  void cacheStoreData(versionKey, versionId);
  if (storedVersion && storedVersion !== versionId) {
    files
      .remove(plainName(`${id}_${storedVersion}`))
      .catch((error) => reportError(error, '[checkDiffDownloadAssets] Error deleting assets'));
  }
  return localAssets;
}

async function updateByFile(id: string, remoteAssets: readonly RemoteAsset[]): Promise<AssetEntry[]> {
  const localFiles = await listAssetsInFolder(plainName(id), id);
  // Without the files that `listAssetsInFolder` marks as unpacked: the configuration only lists their archives.
  const downloads = uniqueByName(localFiles.filter(({ isUnzippedAsset }) => !isUnzippedAsset));
  const isNew = ({ name }: RemoteAsset) => !localFiles.some((file) => file.name === name);
  const isModified = (entry: RemoteAsset) => {
    const file = downloads.find(({ name }) => name === entry.name);
    return file !== undefined && (entry.mtime ?? entry.ctime ?? 0) > file.mtime;
  };
  const modified = remoteAssets.filter(isModified);
  const updated = await downloadAssetsToFolder(id, [...remoteAssets.filter(isNew), ...modified]);

  const isConfigured = ({ name }: AssetEntry) => remoteAssets.some((entry) => entry.name === name);
  for (const { uri } of downloads.filter((file) => !isConfigured(file))) void files.remove(uri).catch(() => {});
  const unchanged = downloads.filter((file) => isConfigured(file) && !modified.some(({ name }) => name === file.name));
  const localAssets = [...updated, ...unchanged];
  // After an archive was unpacked, `updated` lists the whole folder, so some files occur twice. Duplicates are
  // harmless; they are only removed if a file was replaced.
  return modified.length > 0 ? uniqueByName(localAssets) : localAssets;
}

const uniqueByName = (entries: AssetEntry[]) =>
  entries.filter(({ name }, index) => entries.findIndex((other) => other.name === name) === index);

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
    const response = await fetch(url, { signal: limit.signal });
    if (response.status !== 200) throw new Error(`The server answered with status ${response.status}`);
    const content = new Uint8Array(await response.arrayBuffer());
    if (isCutOff(content, response)) throw new Error('The download broke off');
    return content;
  } finally {
    limit.stop();
  }
}

/**
 * Whether the download broke off on Android, which reports no error then. On other systems, the header may contain the
 * compressed length.
 */
function isCutOff(content: Uint8Array, { headers }: Response): boolean {
  const length = headers.get('Content-Length');
  return system === 'android' && !inBrowser && length !== null && Number(length) !== content.length;
}

/**
 * Lists all files below the folder that the app can use, so not the archives themselves. Files that are in no subfolder
 * get the `tag`.
 */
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

/** Checks a folder's or file's name from the remote configuration, which must not be a path. */
function plainName(name: string): string {
  if (safePath(name).includes('/')) throw new Error(`Not a plain name: ${JSON.stringify(name)}`);
  return name;
}

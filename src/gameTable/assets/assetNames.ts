/** The kinds of files that the app downloads. The numbers also occur in the remote configuration. */
export enum AssetType {
  Video = 1,
  Image = 2,
  Sound = 3,
  /** Only set by the remote configuration, never derived from an extension. */
  Archive = 4,
  Json = 5,
  Unknown = 6,
}

const TYPES: Readonly<Record<string, AssetType>> = {
  mp4: AssetType.Video,
  png: AssetType.Image,
  jpeg: AssetType.Image,
  webp: AssetType.Image,
  jpg: AssetType.Image,
  mp3: AssetType.Sound,
  json: AssetType.Json,
};

/** Matches the last part of a path: a name without dots, and an extension that is in the table. */
const FILE_NAME = new RegExp(`(?:^|/)([\\w-]+)\\.(${Object.keys(TYPES).join('|')})$`);

export const getAssetTypeFromExtension = (extension: string | null): AssetType =>
  TYPES[extension ?? ''] ?? AssetType.Unknown;

/** Returns nulls for files that the app cannot use. In names, hyphens replace spaces and special characters. */
export function getAssetFileMetaFromUri(uri?: string | null): { name: string | null; extension: string | null } {
  const [, name = null, extension = null] = FILE_NAME.exec((uri ?? '').replace(/[^\w/.:-]+/g, '-')) ?? [];
  return { name, extension };
}

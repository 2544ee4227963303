import type { EmojiType } from '../../engine/EmojiType';

/** A Lottie document; of it the app itself reads only the length. */
export interface Animation {
  /** The last frame, and how many pass in a second. */
  op?: number;
  fr?: number;
  /** Synced: whole, and not what differs from the default. */
  customMeta?: { isSynced?: boolean };
}

export interface EmojiRecord {
  id: string;
  type: EmojiType;
  /** Stickers have none. */
  json?: Animation;
  /** Its key in the sound controller. */
  sound?: string;
  preview: { uri?: string };
}

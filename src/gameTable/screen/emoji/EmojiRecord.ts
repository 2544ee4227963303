import type { EmojiType } from '../../engine/EmojiType';

/** A Lottie document. The app itself only reads its length. */
export interface Animation {
  /** The last frame, and the frames per second. */
  op?: number;
  fr?: number;
  /** Whether this is the whole animation, not only its difference from the default one. */
  customMeta?: { isSynced?: boolean };
}

export interface EmojiRecord {
  id: string;
  type: EmojiType;
  /** Missing for stickers. */
  json?: Animation;
  /** The key of its sound in the sound controller. */
  sound?: string;
  preview: { uri?: string };
}

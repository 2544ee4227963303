import type { EmojiType } from '../../engine/EmojiType';

/** The JSON of a Lottie animation. The app itself reads only these fields. */
export interface Animation {
  /** The number of the last frame. */
  op?: number;
  /** Frames per second. */
  fr?: number;
  /** `isSynced` marks a throw's animation as complete. Without it, the file is a difference from the default one. */
  customMeta?: { isSynced?: boolean };
}

/** An emoji, sticker or throwable that players can send each other during a match. */
export interface EmojiRecord {
  /** Such as "sm_happy" or "tw_knife_default". */
  id: string;
  type: EmojiType;
  /** The animation. Missing for stickers, which are just pictures. */
  json?: Animation;
  /** The name under which `SoundController` has its sound. */
  sound?: string;
  /** The picture in the panel from which emojis are sent. A sticker also appears as this picture when it is sent. */
  preview: { uri?: string };
}

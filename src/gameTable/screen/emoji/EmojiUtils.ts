import type { Quadrant } from '../../engine/GameTableState';
import type { EmojiRecord } from './EmojiRecord';

/** Seats by the corner numbers in the emoji pack's file names, which go row by row from the top left. */
const QUADRANTS: Readonly<Record<string, Quadrant>> = { 1: 2, 2: 3, 3: 1, 4: 4 };

const STICKER_MS = 3000;
const DEFAULT_FRAMES = 72;
const DEFAULT_FRAMES_PER_SECOND = 24;

export const EmojiUtils = {
  /** Returns the part that the names of an emoji's files have in common: "tw_knife" for "tw_knife_1_2.json". */
  getEmojiTagFromAssetName: (fullName: string): string => /^[^_]*_[^_.]*/.exec(fullName)?.[0] ?? fullName,

  /** Returns the label for screen readers: "happy" for "sm_happy", "knife" for "tw_knife_default". */
  labelOf: (id: string): string => id.split('_')[1] ?? id,

  /** Returns the corner for its number in a file name, or 0 for an unknown number. */
  LSToLCMap: (corner: string | number): Quadrant | 0 => QUADRANTS[corner] ?? 0,

  /** Returns how long an emoji is shown, in milliseconds. */
  getEmojiDuration(record: EmojiRecord | undefined): number {
    if (!record) return 0;
    if (!record.json) return STICKER_MS;
    return ((record.json.op || DEFAULT_FRAMES) / (record.json.fr || DEFAULT_FRAMES_PER_SECOND)) * 1000;
  },
};

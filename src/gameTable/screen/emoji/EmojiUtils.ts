import type { Quadrant } from '../../engine/GameTableState';
import type { EmojiRecord } from './EmojiRecord';

/** The corners as numbered in the pack's file names: row by row from the top left. */
const CORNERS: Readonly<Record<string, Quadrant>> = { 1: 2, 2: 3, 3: 1, 4: 4 };

const STICKER_MS = 3000;

export const EmojiUtils = {
  /** Returns what the names of an emoji's files have in common: "tw_knife" for "tw_knife_1_2.json". */
  getEmojiTagFromAssetName: (fullName: string): string => /^[^_]*_[^_.]*/.exec(fullName)?.[0] ?? fullName,

  /** Returns the label for screen readers: "happy" for "sm_happy", "knife" for "tw_knife_default". */
  nameOf: (id: string): string => id.split('_')[1] ?? id,

  LSToLCMap: (corner: string | number): Quadrant | 0 => CORNERS[corner] ?? 0,

  /** In milliseconds. */
  getEmojiDuration(record: EmojiRecord | undefined): number {
    if (!record) return 0;
    if (!record.json) return STICKER_MS;
    return ((record.json.op || 72) / (record.json.fr || 24)) * 1000;
  },
};

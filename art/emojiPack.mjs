/**
 * Writes the emoji pack: a zip archive of the emojis that players can send each other during a match. The app downloads
 * it once, and recognises the emojis by their file names:
 * - "sm_happy.json", ".png" and ".mp3": a face's animation, preview and sound
 * - "st_yesss.png": a sticker
 * - "tw_egg_default.json", "tw_egg.png" and "tw_egg.mp3": the same for an object to throw at another player
 * - "tw_egg_1_4.json": the throw from corner 1 of the board to corner 4 (`CORNERS` in `throwables.mjs`)
 */
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import { strToU8, zipSync } from 'fflate';
import { diff } from 'json-diff-ts';
import sharp from 'sharp';
import { svg } from './board.mjs';
import { emojiSounds } from './emojiSounds.mjs';
import { emoji } from './pictures.mjs';
import { previewOf, selfEmoji, selfEmojiNames, stickers } from './selfEmojis.mjs';
import { writeSound } from './sounds.mjs';
import { BALLOON, CANNON, CORNERS, throwableNames, throwOf } from './throwables.mjs';

/** The still pictures from which players choose an object to throw. */
const PREVIEWS = {
  tw_knife: emoji('kitchen-knife'),
  tw_cannon: CANNON,
  tw_egg: emoji('egg'),
  tw_flower: emoji('bouquet'),
  tw_balloon: BALLOON,
  tw_kudos: emoji('clapping-hands'),
};
/** The corners of the thrower and the target in the default animation of a throw. */
const DEFAULT_THROW = [3, 2];
/** Other throws are stored as their difference from the default animation. These differ too much from it. */
const STORED_WHOLE = ['tw_cannon'];
/** A fixed date, so that the pack does not depend on the day on which it is made. */
const FILE_DATE = new Date(2025, 0, 1);

const toPng = (drawing, width) =>
  sharp(Buffer.from(svg(drawing, width)))
    .png({ palette: true, quality: 92, effort: 9 })
    .toBuffer();
const toJson = (record) => strToU8(JSON.stringify(record));
/** Removes the old values from a diff: they are only needed to revert it. */
const withoutOldValues = (changes) =>
  changes.map(({ oldValue, ...change }) =>
    change.changes ? { ...change, changes: withoutOldValues(change.changes) } : change,
  );

/** Returns the emoji's sound as the bytes of an MP3 file. */
function toMp3(name) {
  const folder = fs.mkdtempSync(path.join(os.tmpdir(), 'emoji-'));
  const file = path.join(folder, `${name}.mp3`);
  writeSound(file, emojiSounds[name]);
  const bytes = fs.readFileSync(file);
  fs.rmSync(folder, { recursive: true });
  return bytes;
}

async function throwAnimations(name) {
  const animate = await throwOf(name);
  const throwBetween = (thrower, target) => animate(CORNERS[thrower], CORNERS[target]);
  const defaultThrow = throwBetween(...DEFAULT_THROW);
  const files = { [`${name}_default.json`]: toJson(defaultThrow) };
  for (const thrower of Object.keys(CORNERS)) {
    for (const target of Object.keys(CORNERS)) {
      if (thrower === target) continue;
      const animation = throwBetween(thrower, target);
      // `isSynced` tells the app that the file is a whole animation.
      files[`${name}_${thrower}_${target}.json`] = toJson(
        STORED_WHOLE.includes(name)
          ? { ...animation, customMeta: { isSynced: true } }
          : withoutOldValues(diff(defaultThrow, animation)),
      );
    }
  }
  return files;
}

export async function writeEmojiPack(file) {
  const files = {};
  for (const name of selfEmojiNames) {
    files[`${name}.json`] = toJson(await selfEmoji(name));
    files[`${name}.png`] = await toPng(previewOf(name), 128);
    files[`${name}.mp3`] = toMp3(name);
  }
  for (const [name, drawing] of Object.entries(stickers)) files[`${name}.png`] = await toPng(drawing, 300);
  for (const name of throwableNames) {
    Object.assign(files, await throwAnimations(name));
    files[`${name}.png`] = await toPng(PREVIEWS[name], 128);
    files[`${name}.mp3`] = toMp3(name);
  }
  fs.mkdirSync(path.dirname(file), { recursive: true });
  fs.writeFileSync(file, zipSync(files, { level: 9, mtime: FILE_DATE }));
}

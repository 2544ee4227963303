// The emoji chat's pack: faces and stickers (`selfEmojis.mjs`), and things to throw (`throwables.mjs`).
// The app derives the contents from the file names alone.
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import { strToU8, zipSync } from 'fflate';
import { diff } from 'json-diff-ts';
import sharp from 'sharp';
import { svg } from './board.mjs';
import { emojiSounds } from './emojiSounds.mjs';
import { emoji } from './pictures.mjs';
import { pictureOf, selfEmoji, selfEmojiNames, stickers } from './selfEmojis.mjs';
import { writeSound } from './sounds.mjs';
import { BALLOON, CANNON, CORNERS, throwableNames, throwOf } from './throwables.mjs';

const PREVIEWS = {
  tw_knife: emoji('kitchen-knife'),
  tw_cannon: CANNON,
  tw_egg: emoji('egg'),
  tw_flower: emoji('bouquet'),
  tw_balloon: BALLOON,
  tw_kudos: emoji('clapping-hands'),
};
/** These differ too much between directions, so each direction is packed whole. The others are packed as diffs. */
const WHOLE = ['tw_cannon'];
const DEFAULT_WAY = [3, 2];
/** A fixed date, so that the pack does not depend on the day it is built. */
const DAY = new Date(2025, 0, 1);

const picture = (drawing, width) =>
  sharp(Buffer.from(svg(drawing, width)))
    .png({ palette: true, quality: 92, effort: 9 })
    .toBuffer();
const json = (record) => strToU8(JSON.stringify(record));
/** Drops the old values of a diff: they are only needed to revert it. */
const forward = (changes) =>
  changes.map(({ oldValue, ...change }) => (change.changes ? { ...change, changes: forward(change.changes) } : change));

function sound(name) {
  const folder = fs.mkdtempSync(path.join(os.tmpdir(), 'emoji-'));
  const file = path.join(folder, `${name}.mp3`);
  writeSound(file, emojiSounds[name]);
  const bytes = fs.readFileSync(file);
  fs.rmSync(folder, { recursive: true });
  return bytes;
}

async function throwable(name) {
  const make = await throwOf(name);
  const way = (thrower, target) => make(CORNERS[thrower], CORNERS[target]);
  const usual = way(...DEFAULT_WAY);
  const files = { [`${name}_default.json`]: json(usual) };
  for (const thrower of Object.keys(CORNERS)) {
    for (const target of Object.keys(CORNERS)) {
      if (thrower === target) continue;
      const whole = way(thrower, target);
      const isWhole = WHOLE.includes(name);
      files[`${name}_${thrower}_${target}.json`] = json(
        isWhole ? { ...whole, customMeta: { isSynced: true } } : forward(diff(usual, whole)),
      );
    }
  }
  return files;
}

export async function writeEmojiPack(file) {
  const files = {};
  for (const name of selfEmojiNames) {
    files[`${name}.json`] = json(await selfEmoji(name));
    files[`${name}.png`] = await picture(pictureOf(name), 128);
    files[`${name}.mp3`] = sound(name);
  }
  for (const [name, drawing] of Object.entries(stickers)) files[`${name}.png`] = await picture(drawing, 300);
  for (const name of throwableNames) {
    Object.assign(files, await throwable(name));
    files[`${name}.png`] = await picture(PREVIEWS[name], 128);
    files[`${name}.mp3`] = sound(name);
  }
  fs.mkdirSync(path.dirname(file), { recursive: true });
  fs.writeFileSync(file, zipSync(files, { level: 9, mtime: DAY }));
}

import { readFileSync } from 'node:fs';
import { strFromU8, strToU8, unzipSync, zipSync } from 'fflate';
import { clearAsyncStorage } from '@/src/core/asyncStorageStore';
import { DataState } from '@/src/core/DataState';
import { store } from '@/src/core/store';
import { EmojiType } from '../../engine/EmojiType';
import type { Quadrant } from '../../engine/GameTableState';
import { EmojiUtils } from './EmojiUtils';
import { ChatAnimations, fetchAndInitializeEmojis, getEmoji } from './emojiCatalogue';

jest.mock('@/device/sound', () => ({ loadSound: () => ({ setVolume() {}, release() {} }) }));

const pack = unzipSync(readFileSync('public/files/app/emoji/assets.zip'));
const without = (...names: string[]) =>
  Object.fromEntries(Object.entries(pack).filter(([name]) => !names.includes(name)));

const download = jest.fn<Promise<Response>, []>();
global.fetch = download;
/** Serves another emoji pack, as if none had been loaded before. */
async function serve(files: Record<string, Uint8Array>) {
  await clearAsyncStorage();
  download.mockImplementation(async () => new Response(zipSync(files, { level: 0 }) as BodyInit));
}

const catalogue = () => store.getState().assetStore.EMOJI;
const [BL, TL, TR, BR]: Quadrant[] = [1, 2, 3, 4];

test('an incomplete pack fails, and the next call loads a complete one, only once', async () => {
  for (const missing of ['sm_cry.png', 'tw_egg_default.json']) {
    await serve(without(missing));
    await fetchAndInitializeEmojis(true);
    expect(catalogue()).toBe(DataState.Error);
  }
  await serve({ ...without('st_yesss.png'), 'st_none.json': strToU8('{}'), 'xx_other.json': strToU8('{}') });
  await fetchAndInitializeEmojis(true);
  expect(ChatAnimations.Stickers).toEqual([]);

  await serve(pack);
  await fetchAndInitializeEmojis(true);
  const counts = Object.values(ChatAnimations).map(({ length }) => length);
  expect(counts).toEqual([8, 1, 6]);
  expect(catalogue()).toHaveProperty('size', 15);
  download.mockClear();
  await fetchAndInitializeEmojis();
  expect(download).not.toHaveBeenCalled();
});

/** Returns the corners where the flight of the thrown picture starts and ends. */
function flightOf(json: object | undefined) {
  const { layers } = json as { layers: { ind: number; ks: { p: { k: { s: number[] }[] } } }[] };
  return layers
    .find(({ ind }) => ind === 110)
    ?.ks.p.k.map(({ s: [x = 0, y = 0] }) => [x < 178 ? 'left' : 'right', y < 265 ? 'top' : 'bottom'].join(' '));
}

test.each([
  // Includes files that contain only the difference from the default, and whole animations.
  ['tw_egg', TL, TR, ['left top', 'right top']],
  ['tw_egg', BR, BL, ['right bottom', 'left bottom']],
  ['tw_cannon', TR, BL, ['right top', 'left bottom']],
  ['tw_cannon', BL, BR, ['left bottom', 'right bottom']],
])('%s flies from corner %i to corner %i', async (tag, thrower, target, way) => {
  const emoji = { id: `${tag}_default`, type: EmojiType.THROWABLE };
  const variant = await getEmoji(emoji, thrower, target);
  expect(variant).toMatchObject({ id: `${tag}_${thrower}_${target}`, sound: emoji.id });
  expect(flightOf(variant?.json)).toEqual(way);
  expect(await getEmoji(emoji, thrower, target)).toBe(variant);
  expect((await getEmoji(emoji))?.id).toBe(emoji.id);
  expect(await getEmoji(emoji, thrower, thrower)).toBeUndefined();
});

test('names and durations of emojis', () => {
  const tagOf = EmojiUtils.getEmojiTagFromAssetName;
  expect(['sm_happy.json', 'tw_knife_default.json', 'tw_knife_1_2.json'].map(tagOf)).toEqual([
    'sm_happy',
    'tw_knife',
    'tw_knife',
  ]);
  const lengthOf = (json?: object) => EmojiUtils.getEmojiDuration({ id: '', type: 1, preview: {}, json });
  expect([lengthOf({ op: 96, fr: 24 }), lengthOf({}), lengthOf()]).toEqual([4000, 3000, 3000]);
  expect(strFromU8(pack['tw_egg_1_2.json'] ?? new Uint8Array())[0]).toBe('[');
});

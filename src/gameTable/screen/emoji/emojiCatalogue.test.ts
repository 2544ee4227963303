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

const packFiles = unzipSync(readFileSync('public/files/app/emoji/assets.zip'));
const packWithout = (...names: string[]) =>
  Object.fromEntries(Object.entries(packFiles).filter(([name]) => !names.includes(name)));

const download = jest.fn<Promise<Response>, []>();
global.fetch = download;
/** Makes these files the pack to download, and removes any pack that was stored. */
async function servePack(files: Record<string, Uint8Array>) {
  await clearAsyncStorage();
  download.mockImplementation(async () => new Response(zipSync(files, { level: 0 }) as BodyInit));
}

const catalogue = () => store.getState().assetStore.EMOJI;
const [BOTTOM_LEFT, TOP_LEFT, TOP_RIGHT, BOTTOM_RIGHT]: Quadrant[] = [1, 2, 3, 4];
const IS_FORCED = true;

test('an incomplete emoji pack is rejected; a complete one is then downloaded only once', async () => {
  for (const missing of ['sm_cry.png', 'tw_egg_default.json']) {
    await servePack(packWithout(missing));
    await fetchAndInitializeEmojis(IS_FORCED);
    expect(catalogue()).toBe(DataState.Error);
  }
  // A sticker without a picture and an unknown kind of emoji are ignored.
  await servePack({ ...packWithout('st_yesss.png'), 'st_none.json': strToU8('{}'), 'xx_other.json': strToU8('{}') });
  await fetchAndInitializeEmojis(IS_FORCED);
  expect(ChatAnimations.Stickers).toEqual([]);

  await servePack(packFiles);
  await fetchAndInitializeEmojis(IS_FORCED);
  expect(ChatAnimations.SelfMojis).toHaveLength(8);
  expect(ChatAnimations.Stickers).toHaveLength(1);
  expect(ChatAnimations.ThrowableEmojis).toHaveLength(6);
  expect(catalogue()).toHaveProperty('size', 15);
  download.mockClear();
  await fetchAndInitializeEmojis();
  expect(download).not.toHaveBeenCalled();
});

const LAYER_OF_THROWN_PICTURE = 110;
const CANVAS_CENTRE = { x: 178, y: 265 };

/** Reads from an animation in which corners the flight of the thrown picture starts and ends. */
function flightOf(json: object | undefined) {
  const { layers } = json as { layers: { ind: number; ks: { p: { k: { s: number[] }[] } } }[] };
  return layers
    .find(({ ind }) => ind === LAYER_OF_THROWN_PICTURE)
    ?.ks.p.k.map(
      ({ s: [x = 0, y = 0] }) => `${y < CANVAS_CENTRE.y ? 'top' : 'bottom'} ${x < CANVAS_CENTRE.x ? 'left' : 'right'}`,
    );
}

// These tests use the pack that the first test has loaded.
test.each([
  // The eggs' files contain only the difference from the default animation, the cannons' the whole animation.
  ['tw_egg', TOP_LEFT, TOP_RIGHT, ['top left', 'top right']],
  ['tw_egg', BOTTOM_RIGHT, BOTTOM_LEFT, ['bottom right', 'bottom left']],
  ['tw_cannon', TOP_RIGHT, BOTTOM_LEFT, ['top right', 'bottom left']],
  ['tw_cannon', BOTTOM_LEFT, BOTTOM_RIGHT, ['bottom left', 'bottom right']],
])('%s flies from corner %i to corner %i', async (tag, thrower, target, corners) => {
  const emoji = { id: `${tag}_default`, type: EmojiType.THROWABLE };
  const flight = await getEmoji(emoji, thrower, target);
  expect(flight).toMatchObject({ id: `${tag}_${thrower}_${target}`, sound: emoji.id });
  expect(flightOf(flight?.json)).toEqual(corners);
  expect(await getEmoji(emoji, thrower, target)).toBe(flight);
  expect((await getEmoji(emoji))?.id).toBe(emoji.id);
  expect(await getEmoji(emoji, thrower, thrower)).toBeUndefined();
});

test('an emoji has a tag from its file names, and a duration from its animation', () => {
  const tagOf = EmojiUtils.getEmojiTagFromAssetName;
  expect(['sm_happy.json', 'tw_knife_default.json', 'tw_knife_1_2.json'].map(tagOf)).toEqual([
    'sm_happy',
    'tw_knife',
    'tw_knife',
  ]);
  const durationOf = (json?: object) =>
    EmojiUtils.getEmojiDuration({ id: '', type: EmojiType.SELF_MOJI, preview: {}, json });
  // 96 frames at 24 per second take 4 seconds. The default is 3 seconds.
  expect([durationOf({ op: 96, fr: 24 }), durationOf({}), durationOf()]).toEqual([4000, 3000, 3000]);
});

// Otherwise the tests above would not cover differences. A difference is a list, a complete animation an object.
test("an egg's flight is stored as the difference from the default animation", () => {
  expect(strFromU8(packFiles['tw_egg_1_2.json'] ?? new Uint8Array())[0]).toBe('[');
});

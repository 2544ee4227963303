import type { Changeset } from 'json-diff-ts';
import { files } from '@/device/files';
import { ConfigUtils } from '@/src/core/ConfigUtils';
import { DataState, isDataAvailable, shouldFetchData } from '@/src/core/DataState';
import { JsonUtils } from '@/src/core/JsonUtils';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { type AssetEntry, readAsset, updateAndGetAssets, writeAsset } from '../../assets/assetFiles';
import { AssetType } from '../../assets/assetNames';
import { ASSET_STORE_ACTIONS } from '../../engine/assetStore';
import { EmojiType } from '../../engine/EmojiType';
import type { Quadrant } from '../../engine/GameTableState';
import { SoundController } from '../../engine/SoundController';
import type { Animation, EmojiRecord } from './EmojiRecord';
import { EmojiUtils } from './EmojiUtils';
import { emojisInitialized } from './events';

/*
 * The emoji pack is an archive that is downloaded once. Its files are named after the kind of emoji and the emoji:
 * - "sm_happy" (self emoji): an animation, a picture and a sound
 * - "st_yesss" (sticker): only a picture
 * - "tw_knife_default" (throwable): the same as for a self emoji. "tw_knife_1_2" and the like are the flights from one
 *   corner of the board to another; such a file may contain only the difference from the default animation.
 */

/** The emojis to choose from, in the order in which they were loaded. */
export const ChatAnimations = {
  SelfMojis: [] as EmojiRecord[],
  Stickers: [] as EmojiRecord[],
  ThrowableEmojis: [] as EmojiRecord[],
};

let emojisById = new Map<string, EmojiRecord>();
/** Throws between two corners, by ids such as "tw_knife_2_3". Each file is read when it is first needed. */
const flightFiles = new Map<string, AssetEntry>();
const flights = new Map<string, EmojiRecord>();

/** Returns the loaded emojis by id or, until then, the state of loading. */
const catalogue = () => store.getState().assetStore.EMOJI;
const updateCatalogue = (EMOJI: DataState | object) => sendAction(ASSET_STORE_ACTIONS.UPDATE_ASSET_STORE, { EMOJI });

/** Loads the emoji pack once, or again with `force`. After a failure, the next call tries again. */
export async function fetchAndInitializeEmojis(force = false) {
  if (!force && !shouldFetchData(catalogue())) return;
  const startedAt = Date.now();
  updateCatalogue(DataState.Loading);
  try {
    // Where to download the pack.
    const { id = '', ...view } = ConfigUtils.getEmojiAssetVIew();
    const { assets } = await updateAndGetAssets({ id, ...view });
    if (!assets) throw new Error('Assets could not be downloaded');
    await buildCatalogue(assets);
    updateCatalogue(emojisById);
    emojisInitialized(Date.now() - startedAt);
  } catch {
    updateCatalogue(DataState.Error);
  }
}

async function buildCatalogue(assets: AssetEntry[]) {
  emojisById = new Map();
  flightFiles.clear();
  flights.clear();
  for (const list of Object.values(ChatAnimations)) list.length = 0;
  const filesByTag = new Map<string, AssetEntry[]>();
  for (const asset of assets) {
    const tag = EmojiUtils.getEmojiTagFromAssetName(asset.fullName);
    filesByTag.set(tag, [...(filesByTag.get(tag) ?? []), asset]);
  }
  // Load them one by one: all at once would interrupt animations on the screen.
  for (const [tag, group] of filesByTag) {
    const kind = tag.slice(0, 2);
    await EMOJI_LOADERS[kind]?.(tag, group);
  }
}

const EMOJI_LOADERS: Readonly<Record<string, (tag: string, group: AssetEntry[]) => Promise<void>>> = {
  async sm(tag, group) {
    const animation = firstOf(group, AssetType.Json);
    const uri = await pictureOf(group);
    if (!animation || !uri) throw new Error(`${tag} lacks its animation or its picture`);
    loadSound(tag, group);
    const json = await readAnimation(animation);
    addEmoji(ChatAnimations.SelfMojis, { id: tag, type: EmojiType.SELF_MOJI, json, sound: tag, preview: { uri } });
  },

  async st(tag, group) {
    const uri = await pictureOf(group);
    if (uri) addEmoji(ChatAnimations.Stickers, { id: tag, type: EmojiType.STICKER, preview: { uri } });
  },

  async tw(tag, group) {
    const id = `${tag}_default`;
    const animation = group.find(({ name, type }) => type === AssetType.Json && name === id);
    if (!animation) throw new Error(`Could not find default Lottie ${tag}`);
    loadSound(id, group);
    const [json, uri] = await Promise.all([readAnimation(animation), pictureOf(group)]);
    addEmoji(ChatAnimations.ThrowableEmojis, { id, type: EmojiType.THROWABLE, json, sound: id, preview: { uri } });
    for (const file of group) {
      if (file.type !== AssetType.Json || file.name.endsWith('default')) continue;
      // Names such as "tw_knife_1_2" end with the corners of thrower and target, which the app numbers differently.
      const [thrower, target] = [file.name.at(-3) ?? '', file.name.at(-1) ?? ''].map(EmojiUtils.LSToLCMap);
      flightFiles.set(`${tag}_${thrower}_${target}`, file);
    }
  },
};

function addEmoji(list: EmojiRecord[], emoji: EmojiRecord) {
  list.push(emoji);
  emojisById.set(emoji.id, emoji);
}

const firstOf = (group: AssetEntry[], assetType: AssetType) => group.find(({ type }) => type === assetType);

async function pictureOf(group: AssetEntry[]): Promise<string | undefined> {
  const file = firstOf(group, AssetType.Image);
  return file && files.address(file.uri);
}

/** Loads the sound in the background. If that fails, the emoji is silent. */
function loadSound(key: string, group: AssetEntry[]) {
  const file = firstOf(group, AssetType.Sound);
  if (!file) return;
  files.address(file.uri).then(
    (address) => SoundController.getInstance().setCustomSound(address, key),
    () => {},
  );
}

const readAnimation = async ({ uri }: AssetEntry) => (await readAsset(uri, AssetType.Json)) as Animation;

/** Returns the emoji. For a throw between two corners: with that flight's animation, or undefined if there is none. */
export async function getEmoji(
  { id, type }: Pick<EmojiRecord, 'id' | 'type'>,
  thrower?: Quadrant,
  target?: Quadrant,
): Promise<EmojiRecord | undefined> {
  if (!isDataAvailable(catalogue())) return undefined;
  const emoji = emojisById.get(id);
  if (!emoji || type !== EmojiType.THROWABLE || !thrower || !target) return emoji;
  const flightId = id.replace('default', `${thrower}_${target}`);
  const file = flightFiles.get(flightId);
  const cached = flights.get(flightId);
  if (cached || !file || !emoji.json) return cached;
  const flight = { ...emoji, id: flightId, json: await readFlight(file, emoji.json) };
  flights.set(flightId, flight);
  return flight;
}

/** If the file is only a difference from the default, the complete animation replaces it for the next start. */
async function readFlight(file: AssetEntry, defaultAnimation: Animation): Promise<Animation> {
  const content = await readAnimation(file);
  if (content.customMeta?.isSynced) return content;
  const complete = { ...JsonUtils.applyDiff(defaultAnimation, content as Changeset), customMeta: { isSynced: true } };
  writeAsset(file.uri, JSON.stringify(complete)).catch(() => {});
  return complete;
}

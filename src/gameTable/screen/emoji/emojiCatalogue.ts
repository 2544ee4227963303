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

/** In the order in which they were ready. */
export const ChatAnimations = {
  SelfMojis: [] as EmojiRecord[],
  Stickers: [] as EmojiRecord[],
  ThrowableEmojis: [] as EmojiRecord[],
};

let emojis = new Map<string, EmojiRecord>();
/** How a thing flies between two corners: read when it is first thrown that way. */
const variantFiles = new Map<string, AssetEntry>();
const variants = new Map<string, EmojiRecord>();

const catalogue = () => store.getState().assetStore.EMOJI;
const update = (EMOJI: DataState | object) => sendAction(ASSET_STORE_ACTIONS.UPDATE_ASSET_STORE, { EMOJI });

/** Loads the pack, once; after a failure the next call tries again. */
export async function fetchAndInitializeEmojis(force = false) {
  if (!force && !shouldFetchData(catalogue())) return;
  const startedAt = Date.now();
  update(DataState.Loading);
  try {
    const { id = '', ...view } = ConfigUtils.getEmojiAssetVIew();
    const { assets } = await updateAndGetAssets({ id, ...view });
    if (!assets) throw new Error('Assets could not be downloaded');
    await buildCatalogue(assets);
    update(emojis);
    emojisInitialized(Date.now() - startedAt);
  } catch {
    update(DataState.Error);
  }
}

async function buildCatalogue(assets: AssetEntry[]) {
  emojis = new Map();
  variantFiles.clear();
  variants.clear();
  for (const list of Object.values(ChatAnimations)) list.length = 0;
  const groups = new Map<string, AssetEntry[]>();
  for (const asset of assets) {
    const tag = EmojiUtils.getEmojiTagFromAssetName(asset.fullName);
    groups.set(tag, [...(groups.get(tag) ?? []), asset]);
  }
  // One after another: all at once would hold up what moves on the screen.
  for (const [tag, group] of groups) await GROUPS[tag.slice(0, 2)]?.(tag, group);
}

const GROUPS: Readonly<Record<string, (tag: string, group: AssetEntry[]) => Promise<void>>> = {
  async sm(tag, group) {
    const animation = firstOf(group, AssetType.Json);
    const uri = await pictureOf(group);
    if (!animation || !uri) throw new Error(`${tag} lacks its animation or its picture`);
    loadSound(tag, group);
    const json = await readAnimation(animation);
    add(ChatAnimations.SelfMojis, { id: tag, type: EmojiType.SELF_MOJI, json, sound: tag, preview: { uri } });
  },

  async st(tag, group) {
    const uri = await pictureOf(group);
    if (uri) add(ChatAnimations.Stickers, { id: tag, type: EmojiType.STICKER, preview: { uri } });
  },

  async tw(tag, group) {
    const id = `${tag}_default`;
    const animation = group.find(({ name, type }) => type === AssetType.Json && name === id);
    if (!animation) throw new Error(`Could not find default Lottie ${tag}`);
    loadSound(id, group);
    const [json, uri] = await Promise.all([readAnimation(animation), pictureOf(group)]);
    add(ChatAnimations.ThrowableEmojis, { id, type: EmojiType.THROWABLE, json, sound: id, preview: { uri } });
    for (const file of group) {
      if (file.type !== AssetType.Json || file.name.endsWith('default')) continue;
      const [thrower, target] = [file.name.at(-3) ?? '', file.name.at(-1) ?? ''].map(EmojiUtils.LSToLCMap);
      variantFiles.set(`${tag}_${thrower}_${target}`, file);
    }
  },
};

function add(list: EmojiRecord[], emoji: EmojiRecord) {
  list.push(emoji);
  emojis.set(emoji.id, emoji);
}

const firstOf = (group: AssetEntry[], wanted: AssetType) => group.find(({ type }) => type === wanted);

async function pictureOf(group: AssetEntry[]): Promise<string | undefined> {
  const file = firstOf(group, AssetType.Image);
  return file && files.address(file.uri);
}

/** Nobody waits for it: an emoji whose sound does not load is silent. */
function loadSound(key: string, group: AssetEntry[]) {
  const file = firstOf(group, AssetType.Sound);
  if (!file) return;
  files.address(file.uri).then(
    (address) => SoundController.getInstance().setCustomSound(address, key),
    () => {},
  );
}

const readAnimation = async ({ uri }: AssetEntry) => (await readAsset(uri, AssetType.Json)) as Animation;

/** For a throw between two corners the animation that flies that way; there is none for other ways. */
export async function getEmoji(
  { id, type }: Pick<EmojiRecord, 'id' | 'type'>,
  thrower?: Quadrant,
  target?: Quadrant,
): Promise<EmojiRecord | undefined> {
  if (!isDataAvailable(catalogue())) return undefined;
  const emoji = emojis.get(id);
  if (!emoji || type !== EmojiType.THROWABLE || !thrower || !target) return emoji;
  const variantId = id.replace('default', `${thrower}_${target}`);
  const file = variantFiles.get(variantId);
  const known = variants.get(variantId);
  if (known || !file || !emoji.json) return known;
  const variant = { ...emoji, id: variantId, json: await readVariant(file, emoji.json) };
  variants.set(variantId, variant);
  return variant;
}

/** The file may hold only what differs from the default. It is then replaced by the whole, for the next start. */
async function readVariant(file: AssetEntry, usual: Animation): Promise<Animation> {
  const content = await readAnimation(file);
  if (content.customMeta?.isSynced) return content;
  const whole = { ...JsonUtils.applyDiff(usual, content as Changeset), customMeta: { isSynced: true } };
  writeAsset(file.uri, JSON.stringify(whole)).catch(() => {});
  return whole;
}

import { isYes } from '@/platform/core/http/verdictOn';
import type { GifStoriesConfig, StoryTile } from '@/platform/core/remoteConfig/configRecords';
import { getConfig, type Incomplete } from '@/platform/core/remoteConfig/getConfig';
import { remoteConfigConstants } from '@/platform/core/remoteConfig/remoteConfigConstants';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';

/**
 * Decides who sees the animated tiles, which open stories or a video, and when. The key of a tile is the place that
 * shows it, such as "gameLobby".
 */

type Config = Incomplete<GifStoriesConfig> & Partial<Record<string, Incomplete<StoryTile>>>;

const config = () => (getConfig(remoteConfigConstants.GIF_STORIES_CONFIG) ?? {}) as Config;
const tileOf = (key: string): Incomplete<StoryTile> => config()[key] ?? {};

export const CLICK_TYPE = { video: 'video', story: 'story' } as const;

export const isEnabled = (key: string): boolean => config().enable?.[key] === true;
export const getTileLink = (key: string): string => tileOf(key).tile ?? '';
export const getStoryLinks = (key: string): readonly string[] => tileOf(key).stories ?? [''];
export const getOnClickType = (key: string) => tileOf(key).onClick || CLICK_TYPE.story;
export const getVideoId = (key: string): string => tileOf(key).videoId ?? '';
/** Returns how often the player can close the tile until it stays hidden after a restart, whatever the name says. */
export const getMaxViewPerSession = (key: string): number => tileOf(key).maxViewPerSession ?? Number.POSITIVE_INFINITY;

/** The tiles that the player has closed since the app started. A restart shows them again. */
const closedTiles = new Set<string>();
export const isClosedInSession = (key: string): boolean => closedTiles.has(key);

export function markClosedInSession(key: string) {
  closedTiles.add(key);
  if (getMaxViewPerSession(key) !== Number.POSITIVE_INFINITY) void incrementCloseCount(key);
}

async function incrementCloseCount(key: string) {
  const counts = (await AsyncStorageProvider.getGifWidgetCountData()) || {};
  void AsyncStorageProvider.setGifWidgetCountData({ ...counts, [key]: (counts[key] ?? 0) + 1 });
}

async function isViewLimitReached(key: string): Promise<boolean> {
  const limit = getMaxViewPerSession(key);
  if (limit === Number.POSITIVE_INFINITY) return false;
  const counts = (await AsyncStorageProvider.getGifWidgetCountData()) || {};
  return (counts[key] ?? 0) >= limit;
}

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** Converts date and time to digits that can be compared as text: year, month, day, hours, minutes, seconds. */
const sortableTime = (date: string, time: string) => [...date.split('/').reverse(), ...time.split(':')].join('');

/** In the format of `sortableTime`. Doesn't use a date formatter, as some systems format midnight as "24:00:00". */
function now(): string {
  const date = new Date();
  const parts = [date.getMonth() + 1, date.getDate(), date.getHours(), date.getMinutes(), date.getSeconds()];
  return [date.getFullYear(), ...parts.map(twoDigits)].join('');
}

/** Replaces a missing date. A tile without an end date is never shown. */
const NO_DATE = '00/00/0000';
const MIDNIGHT = '00:00:00';

function isInWindow(timings: Incomplete<StoryTile['timings']> = {}): boolean {
  const { startDate = NO_DATE, endDate = NO_DATE, startTime = MIDNIGHT, endTime = MIDNIGHT } = timings;
  const time = now();
  return time >= sortableTime(startDate, startTime) && time < sortableTime(endDate, endTime);
}

function isForUser(key: string): boolean {
  const { visibleToAll, activeSegments = [] } = tileOf(key);
  const { userSegment } = platformState().authStore;
  return isYes(visibleToAll) || (userSegment !== null && activeSegments.includes(userSegment));
}

export async function canTileBeDisplayed(key: string): Promise<boolean> {
  if (!isEnabled(key) || isClosedInSession(key) || (await isViewLimitReached(key))) return false;
  return isInWindow(tileOf(key).timings) && isForUser(key);
}

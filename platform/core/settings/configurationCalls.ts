import { get, type ServerEnvelope } from '../http/ApiCall';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import { isFreeApp } from '../utils/editions';
import { baseUrl, s3Url } from '../utils/urls';
import type { UpdateBlocks } from './appUpdateConfig';
import type { ListsByLanguage } from './localizedList';
import type { LocationConfigFile, OfferBanner } from './settingsResults';

const UPDATE_FILE_WAIT_MS = 5_000;
const FIVE_MINUTES_MS = 300_000;

// Some of the platform's games have files of their own, by the type of app. Zave's type is CASUAL.
const SHARE_IMAGES: Record<string, string> = {
  RUMMY: 'baseimages/rummy_selvane_share_image.json',
  CASUAL: 'baseimages/vevoReferImage.json',
};
const LOCATION_FILES: Record<string, string> = {
  RUMMY: 'app/zivavAdaziziLocationConfig.json',
  CASUAL: 'app/zariViruzezeLocationConfig.json',
};

const fileOfThisGame = (files: Record<string, string>, sharedFile: string) =>
  files[TorvexPlatform.getAppType() ?? ''] ?? sharedFile;

export const fetchAddCashBanner = () =>
  get<ServerEnvelope<{ bannerUrl?: string; screenName?: string }>>({
    url: `${baseUrl()}api/addCash/getBanner`,
    onlyReads: true,
  });

export const getBannerJSON = () =>
  get<ServerEnvelope & { promoMessages?: ListsByLanguage<OfferBanner> }>({
    url: `${baseUrl()}api/banners`,
    onlyReads: true,
  });

export function fetchShareImage() {
  const file = isFreeApp()
    ? 'baseimages/raw_image_free.json'
    : fileOfThisGame(SHARE_IMAGES, 'baseimages/raw_image.json');
  // The timestamp changes every five minutes, so caches may serve an old picture for that long.
  const timestamp = Math.floor(Date.now() / FIVE_MINUTES_MS);
  return get<{ shareImage?: string }>({ url: `${s3Url()}${file}?ts=${timestamp}`, onlyReads: true });
}

/** Fetches the states in which paid games are banned. `ts` stays empty, so caches may serve an old file. */
export const getLocationConfigJSON = () =>
  get<LocationConfigFile>({
    url: `${s3Url()}${fileOfThisGame(LOCATION_FILES, 'app/locationConfig.json')}?ts=`,
    onlyReads: true,
  });

/** Fetches the file that says when the app must be updated. It has one member for each of the platform's games. */
export function getAppUpdateConfigJSON() {
  const isTest = TorvexPlatform.getUseTestAppUpdateConfig();
  const file = isTest ? 'app/appUpdatesConfigTest.json' : 'app/appUpdatesConfig.json';
  // The timestamp prevents cached responses.
  return get<Record<string, UpdateBlocks>>({
    url: `${s3Url()}${file}?ts=${Date.now()}`,
    timer: UPDATE_FILE_WAIT_MS,
    onlyReads: true,
  });
}

/** Fetches the file at the game's `APP_CONFIG_URL`. Zave has none. */
export const getAppConfigJSON = (url: string) => get<Record<string, unknown>>({ url, onlyReads: true });

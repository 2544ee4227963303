import { get, type ServerEnvelope } from '../http/ApiCall';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import { isFreeApp } from '../utils/editions';
import { baseUrl, s3Url } from '../utils/urls';
import type { UpdateBlocks } from './appUpdateConfig';
import type { ListsByLanguage } from './localizedList';
import type { LocationConfigFile, OfferBanner } from './settingsResults';

const UPDATE_FILE_WAIT_MS = 5_000;
const FIVE_MINUTES_MS = 300_000;

/** Some of the company's games have files of their own. */
const SHARE_IMAGES: Record<string, string> = {
  RUMMY: 'baseimages/rummy_selvane_share_image.json',
  CASUAL: 'baseimages/vevoReferImage.json',
};
const LOCATION_FILES: Record<string, string> = {
  RUMMY: 'app/zivavAdaziziLocationConfig.json',
  CASUAL: 'app/zariViruzezeLocationConfig.json',
};

const ownFile = (files: Record<string, string>, shared: string) => files[TorvexPlatform.getAppType() ?? ''] ?? shared;

export const fetchAddCashBanner = () =>
  get<ServerEnvelope<{ bannerUrl?: string; screenName?: string }>>({
    url: `${baseUrl()}api/addCash/getBanner`,
    onlyReads: true,
  });

export const getBannerJSON = () =>
  get<{ promoMessages?: ListsByLanguage<OfferBanner> }>({ url: `${baseUrl()}api/banners`, onlyReads: true });

export function fetchShareImage() {
  const file = isFreeApp() ? 'baseimages/raw_image_free.json' : ownFile(SHARE_IMAGES, 'baseimages/raw_image.json');
  // The timestamp changes every five minutes, so caches may serve an old picture for that long.
  const stamp = Math.floor(Date.now() / FIVE_MINUTES_MS);
  return get<{ shareImage?: string }>({ url: `${s3Url()}${file}?ts=${stamp}`, onlyReads: true });
}

export const getLocationConfigJSON = () =>
  get<LocationConfigFile>({
    url: `${s3Url()}${ownFile(LOCATION_FILES, 'app/locationConfig.json')}?ts=`,
    onlyReads: true,
  });

/** The file has one member for each of the company's games. */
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

export const getAppConfigJSON = (url: string) => get<Record<string, unknown>>({ url, onlyReads: true });

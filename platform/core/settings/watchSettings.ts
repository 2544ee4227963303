/*
 * Answers request actions by loading configuration, downloaded files and offers, and puts the
 * outcome in the store as result actions. Two handlers read their records through getConfig
 * without waiting; the others call a fetching function and decide from its result what to put. A
 * failed download of banners or of the add-cash offer is asked for again when the connection
 * returns, whereas the other handlers leave a retry to the next request. Callers that passed a
 * callback get the raw result, whether it succeeded or not.
 */
import type { Action } from '@reduxjs/toolkit';
import { call, put, select } from 'redux-saga/effects';
import { onConnectionReturn } from '@/device/connectionReturn';
import { isAccepted, payloadOf } from '../http/ApiCall';
import { isNo } from '../http/verdictOn';
import { type PlatformState, TorvexPlatform } from '../registry/TorvexPlatform';
import { getConfig } from '../remoteConfig/getConfig';
import { remoteConfigConstants } from '../remoteConfig/remoteConfigConstants';
import { AsyncStorageProvider } from '../storage';
import { forEachSession, handleLatest, type NotifyCallers, type Result, type Saga } from '../store/sagaHelpers';
import { isRecord } from '../utils/isRecord';
import { validFields } from '../utils/validFields';
import { parseUpdateBlocks } from './appUpdateConfig';
import { CodePushProvider } from './CodePushProvider';
import {
  fetchAddCashBanner,
  fetchShareImage,
  getAppConfigJSON,
  getAppUpdateConfigJSON,
  getBannerJSON,
  getLocationConfigJSON,
} from './configurationCalls';
import {
  getAddCashBannerConfigJSON,
  getAppConfig,
  getAppContentJSON,
  getAppUpdateData,
  getBannerConfigJSON,
  getConfigAction,
  getLocationConfig,
  getShareImage,
} from './settingsActions';
import {
  addCashBannerFetched,
  appConfigFileFailed,
  appConfigFileLoaded,
  appConfigRecordLoaded,
  appContentRecordLoaded,
  appUpdateConfigFailed,
  appUpdateConfigFetched,
  bannersFailed,
  bannersFetched,
  locationConfigFetched,
  shareImageFetched,
} from './settingsResults';

function* applyAppConfigRecord(): Saga {
  const record = getConfig(remoteConfigConstants.APP_CONFIG);
  if (!record) return;
  yield put(appConfigRecordLoaded(record));
  const { enabled, timeToLiveInMillis } = record.appPermissionAndroid ?? {};
  // The stored lifetime changes only if the permission is enabled and the time is not 0; otherwise
  // the value of an earlier configuration stays on the device.
  if (enabled && timeToLiveInMillis) yield call(AsyncStorageProvider.setUserLocationTTL, timeToLiveInMillis);
}

function* applyAppContentRecord(): Saga {
  const record = getConfig(remoteConfigConstants.APP_CONTENT);
  if (record) yield put(appContentRecordLoaded(record));
}

const connectionReturn = () =>
  new Promise<void>((resolve) => {
    // The listener removes itself on its first call, so one wait leads to one repeat. It needs
    // stop, which has no value until onConnectionReturn has returned, so it must not be called
    // during registration.
    const stop = onConnectionReturn(() => {
      stop();
      resolve();
    });
  });

/** Repeats a failed request when the connection returns, unless a newer one has replaced it. */
function* repeatOnReturn(request: Action): Saga {
  yield call(connectionReturn);
  yield put(request);
}

function* fetchAddCashOffer(): Saga {
  const result: Result<typeof fetchAddCashBanner> = yield call(fetchAddCashBanner);
  // Without data, there is no offer any more.
  const offer = payloadOf(result) ?? (isAccepted(result) ? {} : undefined);
  // An empty object is truthy, so an accepted answer without data is put and replaces an older
  // offer. Only a result with neither payload nor acceptance leaves offer undefined and leads to
  // the wait.
  if (offer) yield put(addCashBannerFetched(offer));
  else yield* repeatOnReturn(getAddCashBannerConfigJSON());
}

/** Fetched only once per launch. */
function* fetchImageToShare(): Saga {
  const existing: string | null = yield select((state: PlatformState) => state.splashStore.shareImage);
  if (existing) return;
  const result: Result<typeof fetchShareImage> = yield call(fetchShareImage);
  // A failure puts nothing, so shareImage stays null and the next request tries again.
  if (result.success && result.body.shareImage) yield put(shareImageFetched(result.body.shareImage));
}

type BannersRequest = ReturnType<typeof getBannerConfigJSON>;
function* fetchBanners(_action: BannersRequest, notifyCallers: NotifyCallers<BannersRequest>): Saga {
  const result: Result<typeof getBannerJSON> = yield call(getBannerJSON);
  // Callers hear of the result before the store does, so a callback must not expect the new
  // banners there yet.
  yield* notifyCallers(({ callback }) => callback?.(result));
  // A refusal, or the login page of a Wi-Fi network, can have status 200 as well.
  const hasLoaded = result.success && !isNo(result.body?.status?.success) && isRecord(result.body);
  yield put(hasLoaded ? bannersFetched(result.body) : bannersFailed());
  // The repeated request carries no callback, so the callers are told of the first result only.
  if (!hasLoaded) yield* repeatOnReturn(getBannerConfigJSON());
}

type LocationsRequest = ReturnType<typeof getLocationConfig>;
function* fetchLocationConfig(_action: LocationsRequest, notifyCallers: NotifyCallers<LocationsRequest>): Saga {
  const result: Result<typeof getLocationConfigJSON> = yield call(getLocationConfigJSON);
  if (result.success && result.body) {
    const { bannedStates, coordinates } = result.body;
    yield put(locationConfigFetched({ bannedStates: validFields({ games: [''] }, bannedStates), coordinates }));
  }
  // Here the store comes first, so a callback can already read the new locations from it. After a
  // failure the store is unchanged.
  yield* notifyCallers(({ callback }) => callback?.(result));
}

function* fetchAppUpdateConfig(): Saga {
  const result: Result<typeof getAppUpdateConfigJSON> = yield call(getAppUpdateConfigJSON);
  if (!result.success || !result.body) {
    yield put(appUpdateConfigFailed());
    return;
  }
  const bundle: Result<typeof CodePushProvider.getCurrentUpdateMetaData> = yield call(
    CodePushProvider.getCurrentUpdateMetaData,
  );
  const updateConfig = parseUpdateBlocks(result.body[TorvexPlatform.getAppType() ?? '']);
  yield put(appUpdateConfigFetched({ updateConfig, installedCodePushVersion: bundle?.label }));
}

function* fetchAppConfigFile(): Saga {
  const url = TorvexPlatform.getUrls()?.APP_CONFIG_URL;
  // Without an address there is no request, and the falsy result counts as a failed load below.
  const result: Result<typeof getAppConfigJSON> | undefined = url && (yield call(getAppConfigJSON, url));
  const hasLoaded = result?.success && result.body;
  yield put(hasLoaded ? appConfigFileLoaded(result.body) : appConfigFileFailed());
}

/** Handles the actions of `settingsActions.ts`: loads settings, texts and banners, and puts them in the store. */
export function* watchSettings(): Saga {
  // These are set up before forEachSession because code after that yield* would have to wait until
  // it has returned.
  yield handleLatest(getConfigAction, applyAppConfigRecord);
  yield handleLatest(getAppContentJSON, applyAppContentRecord);
  yield handleLatest(getShareImage, fetchImageToShare);
  yield handleLatest(getLocationConfig, fetchLocationConfig);
  yield handleLatest(getAppUpdateData, fetchAppUpdateConfig);
  yield handleLatest(getAppConfig, fetchAppConfigFile);
  // Late offers must not reach the next user.
  yield* forEachSession(function* () {
    yield handleLatest(getBannerConfigJSON, fetchBanners);
    yield handleLatest(getAddCashBannerConfigJSON, fetchAddCashOffer);
  });
}

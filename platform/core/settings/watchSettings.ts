import { call, put, select } from 'redux-saga/effects';
import { type PlatformState, TorvexPlatform } from '../registry/TorvexPlatform';
import { getConfig } from '../remoteConfig/getConfig';
import { remoteConfigConstants } from '../remoteConfig/remoteConfigConstants';
import { AsyncStorageProvider } from '../storage';
import { type Answer, eachSession, type Result, type Saga, serveLatest } from '../store/serve';
import { fitted } from '../utils/fitted';
import { updateBlocksIn } from './appUpdateConfig';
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
  appConfigFailed,
  appConfigFetched,
  appContentFetched,
  appUpdateConfigFailed,
  appUpdateConfigFetched,
  bannersFailed,
  bannersFetched,
  configFetched,
  locationConfigFetched,
  shareImageFetched,
} from './settingsResults';

function* takeOverConfig(): Saga {
  const record = getConfig(remoteConfigConstants.APP_CONFIG);
  if (!record) return;
  yield put(configFetched(record));
  const { enabled, timeToLiveInMillis } = record.appPermissionAndroid ?? {};
  if (enabled && timeToLiveInMillis) yield call(AsyncStorageProvider.setUserLocationTTL, timeToLiveInMillis);
}

function* takeOverContent(): Saga {
  const record = getConfig(remoteConfigConstants.APP_CONTENT);
  if (record) yield put(appContentFetched(record));
}

function* fetchOwnBanner(): Saga {
  const result: Result<typeof fetchAddCashBanner> = yield call(fetchAddCashBanner);
  if (result.success && result.body.data) yield put(addCashBannerFetched(result.body.data));
}

/** Once a run is enough. */
function* fetchImageToShare(): Saga {
  const known: string | null = yield select((state: PlatformState) => state.splashStore.shareImage);
  if (known) return;
  const result: Result<typeof fetchShareImage> = yield call(fetchShareImage);
  if (result.success && result.body.shareImage) yield put(shareImageFetched(result.body.shareImage));
}

type AskBanners = ReturnType<typeof getBannerConfigJSON>;
function* fetchBanners(_action: AskBanners, answer: Answer<AskBanners>): Saga {
  const result: Result<typeof getBannerJSON> = yield call(getBannerJSON);
  yield* answer(({ callback }) => callback?.(result));
  const isTold = result.success && result.body;
  yield put(isTold ? bannersFetched(result.body) : bannersFailed());
}

type AskLocations = ReturnType<typeof getLocationConfig>;
function* fetchLocationConfig(_action: AskLocations, answer: Answer<AskLocations>): Saga {
  const result: Result<typeof getLocationConfigJSON> = yield call(getLocationConfigJSON);
  if (result.success && result.body) {
    const { bannedStates, coordinates } = result.body;
    yield put(locationConfigFetched({ bannedStates: fitted({ games: [''] }, bannedStates), coordinates }));
  }
  yield* answer(({ callback }) => callback?.(result));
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
  const updateConfig = updateBlocksIn(result.body[TorvexPlatform.getAppType() ?? '']);
  yield put(appUpdateConfigFetched({ updateConfig, installedCodePushVersion: bundle?.label }));
}

function* fetchAppConfig(): Saga {
  const url = TorvexPlatform.getUrls()?.APP_CONFIG_URL;
  const result: Result<typeof getAppConfigJSON> | undefined = url && (yield call(getAppConfigJSON, url));
  const isTold = result?.success && result.body;
  yield put(isTold ? appConfigFetched(result.body) : appConfigFailed());
}

/** Settings, texts, banners and the files of the static host. */
export function* watchSettings(): Saga {
  yield serveLatest(getConfigAction, takeOverConfig);
  yield serveLatest(getAppContentJSON, takeOverContent);
  yield serveLatest(getShareImage, fetchImageToShare);
  yield serveLatest(getBannerConfigJSON, fetchBanners);
  yield serveLatest(getLocationConfig, fetchLocationConfig);
  yield serveLatest(getAppUpdateData, fetchAppUpdateConfig);
  yield serveLatest(getAppConfig, fetchAppConfig);
  yield* eachSession(function* () {
    yield serveLatest(getAddCashBannerConfigJSON, fetchOwnBanner);
  });
}

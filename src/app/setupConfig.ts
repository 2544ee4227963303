import { deviceInfo } from '@/device/deviceInfo';
import {
  AsyncStorageProvider,
  actionCreator,
  afterFirstView,
  initializeMixpanel,
  PlatformRoutes,
  preloadLogin,
  SentryProvider,
  setRestrictedRoutes,
} from '@/platform';
import { appType, Config } from '@/src/core/environment';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { store } from '@/src/core/store';
import { HomeScreenDrawer } from './allRoutes';
import { setPlatformConfig } from './setPlatformConfig';
import { startSettings } from './startSettings';
import { requestSession } from './useSession';

/** Screens on which no notice of an update may interrupt the user. */
const NO_UPDATE_NOTICE_ROUTES = [
  PlatformRoutes.LOGIN.mobileRoute,
  PlatformRoutes.OTP.mobileRoute,
  PlatformRoutes.REFERRAL_CODE.mobileRoute,
  PlatformRoutes.APP_UPDATE.mobileRoute,
  PlatformRoutes.IMMEDIATE_INAPP_UPDATE.mobileRoute,
  ROUTE_NAMES.GameTable,
  ROUTE_NAMES.GameSearch,
  ROUTE_NAMES.TournamentTable,
];

/** Runs before the first render. Anything slow is only started here, or runs later in the background. */
export function setupConfig() {
  const { packageId, versionName } = deviceInfo();
  initializeMixpanel(Config.ENV, appType());
  SentryProvider.init(Config.SENTRY_ENV, `${packageId}@${versionName}+${Config.BUNDLE_VERSION}`, Config.BUNDLE_VERSION);
  setPlatformConfig();
  requestSession();
  // Home waits for this file, so request it before the first render.
  store.dispatch(actionCreator.splashActions.getAppUpdateData());
  setRestrictedRoutes(NO_UPDATE_NOTICE_ROUTES);
  void loadFirstScreen();
}

/** A user who was signed in will most likely still be: load their first screen before the server has confirmed it. */
async function loadFirstScreen() {
  // Home's preload includes the settings; the login opens without them.
  if (await AsyncStorageProvider.getUserId()) return HomeScreenDrawer.preload();
  await preloadLogin();
  await afterFirstView();
  await startSettings().catch(() => {});
}

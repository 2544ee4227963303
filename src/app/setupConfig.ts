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

/** Screens on which the app doesn't offer updates. */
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

/** Sets up the app before the first render, which must not wait: anything slow is only started here. */
export function setupConfig() {
  const { packageId, versionName } = deviceInfo();
  initializeMixpanel(Config.ENV, appType());
  SentryProvider.init(Config.SENTRY_ENV, `${packageId}@${versionName}+${Config.BUNDLE_VERSION}`, Config.BUNDLE_VERSION);
  setPlatformConfig();
  requestSession();
  // Requests the file that says whether the app must be updated. In the web site's edition, Home waits for it.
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

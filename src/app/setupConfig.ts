import { deviceFacts } from '@/device/facts';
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
import { askForSession } from './useSession';

/** Nobody is interrupted there by news of an update. */
const UNDISTURBED = [
  PlatformRoutes.LOGIN.mobileRoute,
  PlatformRoutes.OTP.mobileRoute,
  PlatformRoutes.REFERRAL_CODE.mobileRoute,
  PlatformRoutes.APP_UPDATE.mobileRoute,
  PlatformRoutes.IMMEDIATE_INAPP_UPDATE.mobileRoute,
  ROUTE_NAMES.GameTable,
  ROUTE_NAMES.GameSearch,
  ROUTE_NAMES.TournamentTable,
];

/** Before the first view is drawn. Whatever can wait starts here and runs on by itself, or later in the background. */
export function setupConfig() {
  const { packageId, versionName } = deviceFacts();
  initializeMixpanel(Config.ENV, appType());
  SentryProvider.init(Config.SENTRY_ENV, `${packageId}@${versionName}+${Config.BUNDLE_VERSION}`, Config.BUNDLE_VERSION);
  setPlatformConfig();
  askForSession();
  // Home waits for this file, so it does not wait for the first view.
  store.dispatch(actionCreator.splashActions.getAppUpdateData());
  setRestrictedRoutes(UNDISTURBED);
  void loadFirstScreen();
}

/** Whoever was signed in will be so again: their first screen need not wait for the server's word to load. */
async function loadFirstScreen() {
  // With the settings, which the login opens without.
  if (await AsyncStorageProvider.getUserId()) return HomeScreenDrawer.preload();
  await preloadLogin();
  await afterFirstView();
  await startSettings().catch(() => {});
}

import { mayInterrupt } from '@/platform/core/dialogs/mayInterrupt';
import { openNextNotice } from '@/platform/core/dialogs/openNotice';
import { currentRoute, navigate } from '@/platform/core/navigation';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { AppUpdateRoutes } from '@/platform/core/routes/PlatformRoutes';
import { getUpdateConfigType } from '@/platform/core/settings/appUpdateConfig';
import { FETCH_STATE } from '@/platform/core/settings/SettingsState';
import { setCurrentRoute, shownNonMandatoryUpdatePopUp } from '@/platform/core/settings/settingsActions';
import { isIos } from '@/platform/core/utils/editions';
import { canOfferUpdate } from './offerRoutes';
import { packageState } from './packageState';
import { isRestrictedRoute, updateIsRestricted } from './restrictedRoutes';
import { showUpdatePopUp } from './showUpdatePopUp';
import { isAppUpdateAvailable, isMandatoryUpdate, updateSettings } from './versionChecks';

let isStoreUpdateHeld = false;

/** Holds a mandatory update from an app store back while a match may open at any time: it would take the player away. */
export function holdStoreUpdate(isHeld: boolean) {
  isStoreUpdateHeld = isHeld;
  if (!isHeld) stateChangeHandler();
}

/** Shows an available update if the open screen allows it. Call this when the screen or the update changes. */
export function stateChangeHandler() {
  const store = TorvexPlatform.getStoreInstance();
  if (!store) return;
  // Updates the result of `isRestrictedRoute`.
  updateIsRestricted();
  const { dialog, splashStore } = store.getState();
  const { fetchAppUpdateConfigState, serverAppUpdate } = splashStore;
  // An open offer closes on a screen where it doesn't belong (`useUpdateOffer`).
  if (dialog.type === 'FLEXIBLE_UPDATE' || dialog.type === 'WEB_SOFT_UPDATE') {
    store.dispatch(setCurrentRoute(currentRoute() ?? ''));
  }
  // An offer that waits for a suitable screen may open now.
  openNextNotice();
  if (fetchAppUpdateConfigState !== FETCH_STATE.LOADED || serverAppUpdate.showServerUpdate) return;
  if (isRestrictedRoute() || !mayInterrupt()) return;
  if (isStoreUpdateMandatory()) {
    if (!isStoreUpdateHeld) navigate(AppUpdateRoutes.IMMEDIATE_INAPP_UPDATE.mobileRoute);
    return;
  }
  if (splashStore.shownNonMandatoryUpdatePopUp || !canOfferUpdate() || !isOptionalUpdateAvailable()) return;
  // Set this first: `showUpdatePopUp` waits for the app store, and the next screen must not offer the update again.
  store.dispatch(shownNonMandatoryUpdatePopUp());
  void showUpdatePopUp(canOfferUpdate);
}

/** Whether an app store must update this version. The edition from the website uses `checkForMandatoryUpdate`. */
export function isStoreUpdateMandatory(): boolean {
  const { installedApkVersion, immediateUpdateMinVersion } = updateSettings();
  return (
    getUpdateConfigType() !== 'webSiteAppData' && isMandatoryUpdate(installedApkVersion, immediateUpdateMinVersion)
  );
}

function isOptionalUpdateAvailable(): boolean {
  const { installedApkVersion, latestApkVersion, flexibleUpdateMinVersion, currentVersion } = updateSettings();
  if (getUpdateConfigType() === 'webSiteAppData') {
    return packageState.get().step === 'ready' && isAppUpdateAvailable(installedApkVersion, latestApkVersion);
  }
  // `currentVersion` is the latest version for iPhones.
  return isAppUpdateAvailable(installedApkVersion, isIos() ? currentVersion : flexibleUpdateMinVersion);
}

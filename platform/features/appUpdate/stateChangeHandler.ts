import { mayInterrupt } from '@/platform/core/dialogs/mayInterrupt';
import { openNextNotice } from '@/platform/core/dialogs/openNotice';
import { currentRoute, navigate } from '@/platform/core/navigation';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { AppUpdateRoutes } from '@/platform/core/routes/PlatformRoutes';
import { getUpdateConfigType } from '@/platform/core/settings/appUpdateConfig';
import { FETCH_STATE } from '@/platform/core/settings/SettingsState';
import { setCurrentRoute, shownNonMandatoryUpdatePopUp } from '@/platform/core/settings/settingsActions';
import { isIos } from '@/platform/core/utils/editions';
import { isOfferPlace } from './offerPlaces';
import { packageState } from './packageState';
import { isRestrictedRoute, noteRoute } from './restrictedRoutes';
import { showUpdatePopUp } from './showUpdatePopUp';
import { isAppUpdateAvailable, isMandatoryUpdate, updateSettings } from './versionChecks';

/** On every change of the screen: is this the place to speak of an update? */
export function stateChangeHandler() {
  const store = TorvexPlatform.getStoreInstance();
  if (!store) return;
  noteRoute();
  const { dialog, splashStore } = store.getState();
  const { fetchAppUpdateConfigState, serverAppUpdate } = splashStore;
  // An open offer closes where it does not belong, and one that waits may have come to its place.
  if (dialog.type === 'FLEXIBLE_UPDATE' || dialog.type === 'WEB_SOFT_UPDATE') {
    store.dispatch(setCurrentRoute(currentRoute() ?? ''));
  }
  openNextNotice();
  if (fetchAppUpdateConfigState !== FETCH_STATE.LOADED || serverAppUpdate.showServerUpdate) return;
  if (isRestrictedRoute() || !mayInterrupt()) return;
  if (isStoreUpdateDue()) {
    navigate(AppUpdateRoutes.IMMEDIATE_INAPP_UPDATE.mobileRoute);
    return;
  }
  if (splashStore.shownNonMandatoryUpdatePopUp || !isOfferPlace() || !isUpdateOffered()) return;
  // At once: the next screen must not offer it a second time while the phone's store is asked.
  store.dispatch(shownNonMandatoryUpdatePopUp());
  void showUpdatePopUp(isOfferPlace);
}

/** The edition from the web site is led to its update by the app's list of screens. */
export function isStoreUpdateDue(): boolean {
  const { installedApkVersion, immediateUpdateMinVersion } = updateSettings();
  return (
    getUpdateConfigType() !== 'webSiteAppData' && isMandatoryUpdate(installedApkVersion, immediateUpdateMinVersion)
  );
}

function isUpdateOffered(): boolean {
  const { installedApkVersion, latestApkVersion, flexibleUpdateMinVersion, currentVersion } = updateSettings();
  if (getUpdateConfigType() === 'webSiteAppData') {
    return packageState.get().step === 'ready' && isAppUpdateAvailable(installedApkVersion, latestApkVersion);
  }
  return isAppUpdateAvailable(installedApkVersion, isIos() ? currentVersion : flexibleUpdateMinVersion);
}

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
import { isRestrictedRoute, trackRoute } from './restrictedRoutes';
import { showUpdatePopUp } from './showUpdatePopUp';
import { isAppUpdateAvailable, isMandatoryUpdate, updateSettings } from './versionChecks';

/** Called whenever the screen changes. Decides whether to show an update there. */
export function stateChangeHandler() {
  const store = TorvexPlatform.getStoreInstance();
  if (!store) return;
  trackRoute();
  const { dialog, splashStore } = store.getState();
  const { fetchAppUpdateConfigState, serverAppUpdate } = splashStore;
  // Closes an open offer on a screen where it doesn't belong, and shows a waiting one where it does.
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
  if (splashStore.shownNonMandatoryUpdatePopUp || !canOfferUpdate() || !isUpdateOffered()) return;
  // Set before the store is asked, so that the next screen doesn't offer the update again.
  store.dispatch(shownNonMandatoryUpdatePopUp());
  void showUpdatePopUp(canOfferUpdate);
}

/** Whether the store has a mandatory update. In the website's edition, the update screen then replaces all others. */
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

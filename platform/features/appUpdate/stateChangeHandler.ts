import { currentRoute, navigate } from '@/platform/core/navigation';
import { platformSettings } from '@/platform/core/registry/platformSettings';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { AppUpdateRoutes } from '@/platform/core/routes/PlatformRoutes';
import { getUpdateConfigType } from '@/platform/core/settings/appUpdateConfig';
import { FETCH_STATE } from '@/platform/core/settings/SettingsState';
import { shownNonMandatoryUpdatePopUp } from '@/platform/core/settings/settingsActions';
import { showUpdatePopUp } from './showUpdatePopUp';
import { mayInterrupt } from './updateInterruptions';
import { isAppUpdateAvailable, isOlderVersion } from './versionChecks';

/** On every change of the screen: is this the place to speak of an update? */
export function stateChangeHandler() {
  const settings = platformSettings();
  if (settings?.fetchAppUpdateConfigState !== FETCH_STATE.LOADED || settings.serverAppUpdate.showServerUpdate) return;
  if (!mayInterrupt()) return;
  const { installedApkVersion, latestApkVersion, immediateUpdateMinVersion, flexibleUpdateMinVersion } =
    settings.appUpdateConfig;
  const isFromStore = getUpdateConfigType() !== 'webSiteAppData';
  if (isFromStore && isOlderVersion(installedApkVersion, immediateUpdateMinVersion)) {
    navigate(AppUpdateRoutes.IMMEDIATE_INAPP_UPDATE.mobileRoute);
    return;
  }
  const newest = isFromStore ? flexibleUpdateMinVersion : latestApkVersion;
  const isPlace = settings.appUpdateConfig.showUpdateInScreens?.includes(currentRoute() ?? '');
  if (settings.shownNonMandatoryUpdatePopUp || !isPlace || !isAppUpdateAvailable(installedApkVersion, newest)) return;
  TorvexPlatform.getStoreInstance()?.dispatch(shownNonMandatoryUpdatePopUp());
  void showUpdatePopUp();
}

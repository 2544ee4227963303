// For apps that offer an update from one of their own screens. Here only the test calls it.

import { currentRoute } from '@/platform/core/navigation';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { checkPackage, markPackageStored } from './packageFlow';
import { showUpdatePopUp } from './showUpdatePopUp';
import { isAppUpdateAvailable, updateSettings } from './versionChecks';

/** Offers a downloaded new version if one of the given screens is open. Each call offers it again. */
export async function showAutoUpdatePopUp(routes: readonly string[]) {
  const { installedApkVersion, latestApkVersion = '' } = updateSettings();
  if (!isAppUpdateAvailable(installedApkVersion, latestApkVersion) || (await checkPackage()) !== 'ready') return;
  // `handleCardUpdates` reads this.
  await markPackageStored();
  await AsyncStorageProvider.setbackgroundDownloadedVersion(latestApkVersion);
  const isAllowedScreen = () => routes.includes(currentRoute() ?? '');
  if (isAllowedScreen()) await showUpdatePopUp(isAllowedScreen);
}

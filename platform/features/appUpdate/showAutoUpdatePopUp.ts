// For games that offer an update from a screen of theirs: here only its test calls it.

import { currentRoute } from '@/platform/core/navigation';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { checkPackage, noteStoredPackage } from './packageFlow';
import { showUpdatePopUp } from './showUpdatePopUp';
import { isAppUpdateAvailable, updateSettings } from './versionChecks';

/** Offers the package that lies on the phone, on the given screens, also to who has been offered it in this run. */
export async function showAutoUpdatePopUp(routes: readonly string[]) {
  const { installedApkVersion, latestApkVersion = '' } = updateSettings();
  if (!isAppUpdateAvailable(installedApkVersion, latestApkVersion) || (await checkPackage()) !== 'ready') return;
  await noteStoredPackage();
  await AsyncStorageProvider.setbackgroundDownloadedVersion(latestApkVersion);
  const isPlace = () => routes.includes(currentRoute() ?? '');
  if (isPlace()) await showUpdatePopUp(isPlace);
}

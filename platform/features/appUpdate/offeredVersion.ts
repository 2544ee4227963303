import { AsyncStorageProvider } from '@/platform/core/storage';
import { isIos, isPaidPlaystoreFlavour } from '@/platform/core/utils/editions';
import { checkUpdateAvailable, isFlexibleUpdateAvailable, updateSettings } from './versionChecks';

/** The newer version that could be installed at once; the edition from the web site must have downloaded it. */
export async function offeredVersion(): Promise<string | undefined> {
  const { installedApkVersion: installed, ...newest } = updateSettings();
  if (isPaidPlaystoreFlavour()) {
    const isOffered = isFlexibleUpdateAvailable(installed, newest.flexibleUpdateMinVersion);
    return isOffered ? newest.playStoreLatestAppVersion : undefined;
  }
  if (isIos()) return checkUpdateAvailable(installed, newest.currentVersion) ? newest.currentVersion : undefined;
  const isNewer = checkUpdateAvailable(installed, newest.latestApkVersion);
  return isNewer && (await AsyncStorageProvider.getAPKDownloadStatus()) ? newest.latestApkVersion : undefined;
}

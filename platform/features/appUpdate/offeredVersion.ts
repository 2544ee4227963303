import { useSelector } from 'react-redux';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import type { AppUpdateConfig } from '@/platform/core/settings/appUpdateConfig';
import { isIos, isPaidPlaystoreFlavour } from '@/platform/core/utils/editions';
import { type PackageState, usePackageState } from './packageState';
import { isAppUpdateAvailable } from './versionChecks';

function offeredVersion(settings: AppUpdateConfig, { step }: PackageState) {
  const { installedApkVersion, flexibleUpdateMinVersion, currentVersion, latestApkVersion } = settings;
  if (isPaidPlaystoreFlavour()) {
    const isOffered = isAppUpdateAvailable(installedApkVersion, flexibleUpdateMinVersion);
    // The update configuration may not say which version the store has.
    return isOffered ? settings.playStoreLatestAppVersion || flexibleUpdateMinVersion : undefined;
  }
  if (isIos()) return isAppUpdateAvailable(installedApkVersion, currentVersion) ? currentVersion : undefined;
  // The edition from the website offers a new version only after downloading it.
  const isOffered = step === 'ready' && isAppUpdateAvailable(installedApkVersion, latestApkVersion);
  return isOffered ? latestApkVersion : undefined;
}

/** Returns the newer version that the player can install now, for the notice in the lobby's drawer. */
export const useOfferedVersion = () =>
  offeredVersion(
    useSelector(({ splashStore }: PlatformState) => splashStore.appUpdateConfig),
    usePackageState(),
  );

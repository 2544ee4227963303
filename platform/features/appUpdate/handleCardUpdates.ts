// For apps that list other games on cards. This one doesn't, so only the test calls it.

import { navigate } from '@/platform/core/navigation';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { trackCT } from './events';
import { getApkDownloadPath, isAppAlreadyDownloadedV2 } from './packageFiles';
import { packageState } from './packageState';

/** Opens the update screen from the card of a game that needs a newer version. */
export async function handleCardUpdates(gameName: string, onDismiss?: () => void) {
  const isDownloaded = await AsyncStorageProvider.getAPKDownloadStatus();
  // Despite its name, this status means that an earlier download has been found again (`markPackageStored`).
  const isFoundAgain = await AsyncStorageProvider.getAPKInstallStatus();
  const isValid = await isAppAlreadyDownloadedV2();
  // Not read from storage: that flag stays set if the app is closed during a download.
  const isDownloading = packageState.get().step === 'downloading';
  trackCT('CT_CARD_UPDATE_AVAILABE', {
    is_hash_valid: isValid,
    is_app_downloaded: isDownloaded,
    is_apk_installed: isFoundAgain,
    is_download_inprogress: isDownloading,
  });
  const card = { fromGamesCard: true, gameName, onDismiss };
  const isNewPackageReady = isDownloaded && !isFoundAgain && !isDownloading && isValid;
  navigate('AppUpdate', isNewPackageReady ? { ...card, isAutoDownload: true, apkPath: getApkDownloadPath() } : card);
}

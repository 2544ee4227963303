// For apps that list other games on cards. This one doesn't, so only the test calls it.

import { navigate } from '@/platform/core/navigation';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { trackCT } from './events';
import { getApkDownloadPath, isAppAlreadyDownloadedV2 } from './packageFiles';
import { packageState } from './packageState';

/** Opens the update screen from the card of a game that needs a newer version. */
export async function handleCardUpdates(gameName: string, onDismiss?: () => void) {
  const isDownloaded = await AsyncStorageProvider.getAPKDownloadStatus();
  const isInstalled = await AsyncStorageProvider.getAPKInstallStatus();
  const isValid = await isAppAlreadyDownloadedV2();
  // Not read from storage: that flag stays set if the app is closed during a download.
  const isDownloading = packageState.get().step === 'downloading';
  trackCT('CT_CARD_UPDATE_AVAILABE', {
    is_hash_valid: isValid,
    is_app_downloaded: isDownloaded,
    is_apk_installed: isInstalled,
    is_download_inprogress: isDownloading,
  });
  const card = { fromGamesCard: true, gameName, onDismiss };
  const canInstall = isDownloaded && !isInstalled && !isDownloading && isValid;
  navigate('AppUpdate', canInstall ? { ...card, isAutoDownload: true, apkPath: getApkDownloadPath() } : card);
}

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
  // The stored flag may be left over from an interrupted run.
  const isLoading = packageState.get().step === 'loading';
  trackCT('CT_CARD_UPDATE_AVAILABE', {
    is_hash_valid: isValid,
    is_app_downloaded: isDownloaded,
    is_apk_installed: isInstalled,
    is_download_inprogress: isLoading,
  });
  const card = { fromGamesCard: true, gameName, onDismiss };
  const isReady = isDownloaded && !isInstalled && !isLoading && isValid;
  navigate('AppUpdate', isReady ? { ...card, isAutoDownload: true, apkPath: getApkDownloadPath() } : card);
}

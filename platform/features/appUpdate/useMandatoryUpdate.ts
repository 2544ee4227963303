import { useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';
import { installedApps } from '@/device/installedApps';
import { useIsInstalled } from '@/device/useIsInstalled';
import { InternetStatus } from '@/platform/core/events/InternetStatus';
import { getNavigation, navigate } from '@/platform/core/navigation';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { exitAlert } from '@/platform/core/utils/exitAlert';
import { useScreenBackKey } from '@/platform/ui/useScreenBackKey';
import { cashEditionLaunched, track, trackUpgrade } from './events';
import { downloadAppFromBrowser } from './openOutside';
import { checkPackage, initAppDownload, initiateAppInstall, stopFileDownload } from './packageFlow';
import { usePackageState } from './packageState';
import { hasMandatoryUpdate } from './versionChecks';

/** For `MandatoryUpdate`, which offers the next version or, in an upgrade, the cash edition. */
export function useMandatoryUpdate(params: NonNullable<ScreenProps<'AppUpdate'>['route']['params']>) {
  const { appUpgradeFlow: isUpgrade = false, updgradeConfig, isAutoDownload = false, source } = params;
  const settings = useSelector(({ splashStore }: PlatformState) => splashStore.appUpdateConfig);
  const isOnline = useSelector(({ authStore }: PlatformState) => authStore.isConnected !== InternetStatus.DISCONNECTED);
  const progress = useSelector(({ updateStore }: PlatformState) => updateStore.updateProgress);
  const config = isUpgrade ? (updgradeConfig ?? {}) : settings;
  const { step, hasFailed } = usePackageState();
  // In an upgrade, whether the cash edition is installed. Always false for an update of this app.
  const isInstalled = useIsInstalled(config.appId, step);
  const isDownloaded = step === 'ready' || step === 'installing';

  const handleOpening = useEffectEvent(() => {
    if (isUpgrade) trackUpgrade('SCREEN_LANDED', { source });
    void checkPackage(config.apkAndHashDownloadUrls);
  });
  useEffect(() => handleOpening(), []);

  const leave = () => {
    if (getNavigation()?.canGoBack()) getNavigation()?.goBack();
    else exitAlert();
  };
  const goBack = () => {
    if (isUpgrade) {
      trackUpgrade('SCREEN_BACK_PRESSED');
      // The download continues, and a card among the lobby's battles shows its progress.
      return step === 'downloading' ? navigate('Lobby', { tab: 'ONE' }) : leave();
    }
    track('MPF_MANDATORY_UPDATE_BACK_PRESSED');
    if (hasMandatoryUpdate()) return exitAlert();
    stopFileDownload();
    leave();
  };
  useScreenBackKey(goBack);

  const press = () => {
    track('MPF_MANDATORY_UPDATE_START_DOWNLOAD', { isAutoDownload, apkDownloaded: isDownloaded });
    if (isInstalled && config.appId) {
      if (isUpgrade) cashEditionLaunched();
      return void installedApps.openApp(config.appId);
    }
    if (isDownloaded) return void initiateAppInstall({ isUpgrade });
    void initAppDownload({
      isUpgrade,
      addresses: config.apkAndHashDownloadUrls,
      onSuccess: () => {
        if (isUpgrade) trackUpgrade('APK_DOWNLOAD_SUCCESS', { from: 'UpgradeScreen' });
        else track('MPF_MANDATORY_UPDATE_APK_DOWNLOAD_SUCCESS');
      },
      onFailure: () => track('MPF_MANDATORY_UPDATE_APK_DOWNLOAD_FAILURE'),
    });
  };
  const skip = () => {
    track('MPF_MANDATORY_UPDATE_SKIP_PRESSED');
    goBack();
  };
  const downloadInBrowser = () => {
    const { apkFallbackDownloadUrl } = settings;
    track('MPF_MANDATORY_UPDATE_MANUAL_DOWNLOAD_PRESSED', { apkFallbackDownloadUrl });
    void downloadAppFromBrowser(apkFallbackDownloadUrl);
  };

  return {
    config,
    isUpgrade,
    isInstalled,
    isDownloaded,
    /** The last installation failed. */
    hasFailed,
    isDownloading: step === 'downloading',
    isInstalling: step === 'installing',
    /** False until the package's state is known, and while offline if the package has to be downloaded. */
    canPress: step !== 'unknown' && (isOnline || isInstalled || isDownloaded),
    progress,
    /** The screen may also open for an optional update, from the card of a game (`handleCardUpdates`). */
    canSkip: !isUpgrade && !hasMandatoryUpdate(),
    press,
    skip,
    goBack,
    downloadInBrowser,
  };
}

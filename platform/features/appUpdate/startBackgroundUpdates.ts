import { inAppUpdate } from '@/device/inAppUpdate';
import { INSTALL_STATUS } from '@/device/inAppUpdate.types';
import { mayInterrupt, whenInterruptible } from '@/platform/core/dialogs/mayInterrupt';
import { openNotice } from '@/platform/core/dialogs/openNotice';
import { getUpdateConfigType } from '@/platform/core/settings/appUpdateConfig';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import { wait } from '@/platform/core/utils/wait';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { track, trackCT } from './events';
import { canOfferUpdate } from './offerRoutes';
import { packageAddresses } from './packageAddresses';
import { deleteExistingFiles, isSpaceAvaialableInDevice, showNoSpaceToast } from './packageFiles';
import { checkPackage, downloadApk, markPackageStored } from './packageFlow';
import { packageState } from './packageState';
import { isStoreUpdateMandatory, stateChangeHandler } from './stateChangeHandler';
import { getError } from './storeErrors';
import { hasMandatoryUpdate, isAppUpdateAvailable, isMandatoryUpdate, updateSettings } from './versionChecks';
import { whenDownloadAllowed } from './whenDownloadAllowed';

const OFFLINE_DETECTION_MS = 2_000;
const DAY_MS = 86_400_000;

/** Downloads new packages or watches store updates. Returns a function that stops this, except a running download. */
export function startBackgroundUpdates(): () => void {
  const edition = getUpdateConfigType();
  if (edition !== 'webSiteAppData') return edition === 'iosAppData' ? () => {} : watchStoreUpdates();
  let isActive = true;
  void downloadInBackground(() => isActive);
  return () => {
    isActive = false;
  };
}

/** Downloads the latest package while the app is open, but not during a match. The lobby then offers to install it. */
async function downloadInBackground(isActive: () => boolean) {
  const { installedApkVersion, latestApkVersion, mandatoryUpdateVersion } = updateSettings();
  // The screen for mandatory updates downloads the package itself.
  if (hasMandatoryUpdate()) return track('MPF_HAS_MANDATORY_UPDATE');
  // After an update, the files of the installed package only take up space.
  if (!isAppUpdateAvailable(installedApkVersion, latestApkVersion)) return deleteExistingFiles();
  await whenInterruptible();
  const properties = {
    user_id: platformState().authStore.userId,
    installed_apk_version: installedApkVersion,
    latest_apk_version: latestApkVersion,
    is_mandatory_update: isMandatoryUpdate(installedApkVersion, mandatoryUpdateVersion),
  };
  trackCT('CT_CHECK_FOR_UPDATES', properties);
  track('MPF_CHECK_FOR_UPDATES');
  if ((await checkPackage()) === 'ready') {
    track('MPF_AUTO_UPDATE_ALREADY_DOWNLOADED', properties);
    await markPackageStored();
  } else {
    trackCT('CT_AUTO_UPDATE_AVAILABLE', properties);
    track('MPF_AUTO_UPDATE_AVAILABLE', properties);
    // If the published package and digest don't match, downloads are in vain. Try once a day, to save mobile data.
    if (Math.abs(Date.now() - (await AsyncStorageProvider.getWrongPackageTime())) < DAY_MS) return;
    for (let isReady = false; !isReady; ) {
      // Aborts when the download has to pause, for example for a match. The loop then waits until it may continue.
      const controller = await whenDownloadAllowed();
      if (!isActive()) return;
      const isSpaceAvaialable = await isSpaceAvaialableInDevice();
      track('MPF_IS_SPACE_AVAILABLE', { isSpaceAvaialable });
      if (!isSpaceAvaialable) return showNoSpaceToast();
      const { apk: url } = await packageAddresses();
      const isDownloading = packageState.get().step === 'downloading';
      const start = { url, is_apk_downloaded: false, is_apk_download_inprogress: isDownloading };
      trackCT('CT_AUTO_DOWNLOAD_INITIATE', start);
      track('MPF_AUTO_DOWNLOAD_INITIATE', start);
      if (!url || isDownloading) {
        // A running download keeps its status.
        if (!isDownloading) await AsyncStorageProvider.setDefaultUpdateStatus();
        trackCT('CT_AUTO_DOWNLOAD_INITIATE_FAILED', { url, is_apk_download_inprogress: isDownloading });
        track('MPF_AUTO_DOWNLOAD_INITIATE_FAILED', start);
        return;
      }
      isReady = await downloadApk(controller);
      if (isReady || controller.signal.aborted) continue;
      // A download may fail before the device reports that it is offline. Other failures are retried at the next start.
      await wait(OFFLINE_DETECTION_MS);
      if (!controller.signal.aborted) return;
    }
  }
  trackCT('CT_DOWNLOAD_SUCCESS_CALLBACK', properties);
  track('MPF_AUTO_DOWNLOAD_SUCCESS', properties);
  await AsyncStorageProvider.setbackgroundDownloadedVersion(latestApkVersion ?? '');
  // The player may already be in the lobby, where the update is offered.
  stateChangeHandler();
}

/** Offers an update from the store again if it fails in the background, perhaps long after its dialog was closed. */
function watchStoreUpdates(): () => void {
  const { flexibleUpdateMinVersion, showFeatureFlexiblePopUp } = updateSettings();
  // Mandatory updates have their own screen, which reports failures itself.
  if (!flexibleUpdateMinVersion || isStoreUpdateMandatory()) return () => {};
  const stopStates = inAppUpdate.onStoreEvent('installState', (status) => {
    if (status !== INSTALL_STATUS.FAILED) return;
    if (mayInterrupt()) showToastMessage(languagesJson.getValue('errorMessage', 'error'));
    // If the offer is open, it handles the failure itself.
    if (platformState().dialog.type === 'FLEXIBLE_UPDATE') return;
    // `isStrip`, as this dialog needs no frame: see `showUpdatePopUp.ts`.
    const data = { showFeatureFlexiblePopUp, isFlexibleUpdateAllowed: true, isInstallFailed: true, isStrip: true };
    openNotice({ type: 'FLEXIBLE_UPDATE', data }, canOfferUpdate);
  });
  const stopErrors = inAppUpdate.onStoreEvent('installError', (code) => {
    const errorType = getError(code);
    if (!errorType) return;
    const properties = { userId: platformState().authStore.userId, errorType };
    track('MPF_FLEXIBLE_IN_APP_INSTALL_FAILED', properties, 'FLEXIBLE_UPDATE');
    trackCT('CT_FLEXIBLE_IN_APP_UPDATE_INSTALL_FAIL', properties);
  });
  return () => {
    stopStates();
    stopErrors();
  };
}

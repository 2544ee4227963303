import { bundles } from '@/device/bundles';
import type { BundlePackage, Bundles } from '@/device/bundles.types';
import { observable } from '@/device/observable';
import { whenInterruptible } from '@/platform/core/dialogs/mayInterrupt';
import { bundleStatus } from '@/platform/core/settings/CodePushProvider';
import { track } from '../events';
import { type BundlePopup, parseDescription } from './bundleDescription';

// Updates the app's JavaScript bundle over the air, in the way that its publisher has chosen:
// - silent: it is installed without a message
// - mandatory: a popup that can't be closed asks the player to install it
// - otherwise it is installed first, and a popup then offers to restart the app
// `bundleStatus` only reports each step to analytics.

/** A new bundle replaces the running one at the next start, or after this many seconds in the background. */
const MIN_BACKGROUND_DURATION = 1_800;
/** A bundle that crashed on start is retried after this time, because the cause may have been temporary. */
const ROLLBACK_RETRY = { delayMs: 4 * 3_600_000, attempts: 3 };

interface BundleUpdate {
  status: 'notStarted' | 'inProgress' | 'completed' | 'failed';
  /** 0 to 1. */
  progress: number;
  /** Set while the update is offered, even if the popup can't be shown at the moment. */
  popup?: BundlePopup & { closable: boolean };
}

export const bundleUpdate = observable<BundleUpdate>({ status: 'notStarted', progress: 0 });
const updateState = (changes: Partial<BundleUpdate>) => bundleUpdate.set({ ...bundleUpdate.get(), ...changes });

let foundBundle: BundlePackage | undefined;

function setDownloadStatus(status: BundleUpdate['status']) {
  updateState({ status });
  track('MPF_CODEPUSH_BUNDLE_DOWNLOAD_STATE', { status }, 'CODEPUSH');
}

async function fetchAndInstall(bundle: BundlePackage, onProgress?: Parameters<Bundles['download']>[1]) {
  try {
    bundleStatus.set('DOWNLOADING_PACKAGE');
    await bundles.download(bundle, onProgress);
    bundleStatus.set('INSTALLING_UPDATE');
    await bundles.install(bundle, MIN_BACKGROUND_DURATION);
    bundleStatus.set('UPDATE_INSTALLED');
  } catch (error) {
    bundleStatus.set('UNKNOWN_ERROR');
    throw error;
  }
}

/** Downloads and installs the new bundle (not an Android package). The popup shows the progress. */
export async function downloadPackage(): Promise<void> {
  const { status } = bundleUpdate.get();
  if (!foundBundle || status === 'inProgress' || status === 'completed') return;
  updateState({ progress: 0 });
  setDownloadStatus('inProgress');
  try {
    await fetchAndInstall(foundBundle, ({ receivedBytes, totalBytes }) =>
      updateState({ progress: receivedBytes / totalBytes }),
    );
    setDownloadStatus('completed');
  } catch {
    setDownloadStatus('failed');
  }
}

export const closePopup = () => updateState({ popup: undefined });

export async function restartApp(onShowSplash?: () => void) {
  await whenInterruptible();
  track('MPF_CODEPUSH_RESTART', {}, 'CODEPUSH');
  // The popup would cover the splash screen.
  closePopup();
  onShowSplash?.();
  bundles.restart();
}

/** Requests the popup, which `CodePushHandler` shows as soon as it may. */
function triggerModal(popup: BundlePopup, closable: boolean) {
  track('MPF_CODEPUSH_UPDATE_POPUP', { closable }, 'CODEPUSH');
  updateState({ popup: { ...popup, closable } });
}

function mayRetry({ failures }: BundlePackage): boolean {
  if (!failures) return true;
  return failures.times <= ROLLBACK_RETRY.attempts && Date.now() - failures.lastAt >= ROLLBACK_RETRY.delayMs;
}

/** Installs the bundle without any message to the player, unless `mayRetry` forbids it after a crash. */
async function installSilently(bundle: BundlePackage) {
  if (mayRetry(bundle)) await fetchAndInstall(bundle);
  else bundleStatus.set('UPDATE_IGNORED');
}

/** Checks for a new bundle, and installs or offers it. */
export async function syncBundle(): Promise<void> {
  try {
    await bundles.notifyReady();
    bundleStatus.set('CHECKING_FOR_UPDATE');
    foundBundle = await bundles.check();
  } catch {
    // The check is repeated at the next start.
    return bundleStatus.set('UNKNOWN_ERROR');
  }
  if (!foundBundle) return bundleStatus.set('UP_TO_DATE');
  const { silent, mandatory, popup } = parseDescription(foundBundle.description);
  const { failedInstall } = foundBundle;
  // A bundle with which the app has crashed is not offered, only retried.
  if (silent || failedInstall) {
    track('MPF_CODEPUSH_SYNC', { silent, failedInstall }, 'CODEPUSH');
    await installSilently(foundBundle).catch(() => {});
    return;
  }
  if (mandatory) {
    bundleStatus.set('AWAITING_USER_ACTION');
    return triggerModal(popup, false);
  }
  await downloadPackage();
  // If the installation has failed, the popup offers to repeat it.
  triggerModal(popup, true);
}

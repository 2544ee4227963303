import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { bundles } from '@/device/bundles';
import { showSplashScreen } from '@/device/splash';
import { useMayInterrupt } from '@/platform/core/dialogs/mayInterrupt';
import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { PlatformModalType } from '@/platform/core/dialogs/PlatformModalType';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { getUpdateConfigType } from '@/platform/core/settings/appUpdateConfig';
import { FETCH_STATE } from '@/platform/core/settings/SettingsState';
import { isIos } from '@/platform/core/utils/editions';
import { lazyComponent } from '@/platform/ui/lazyComponent';
import { stateChangeHandler } from './stateChangeHandler';

/** How long background work on updates waits, so that the first screen loads first. */
const BACKGROUND_DELAY_MS = 3_000;

const CodePushHandler = lazyComponent(
  async () => (await import('./bundles/CodePushHandler')).CodePushHandler,
  () => null,
);

/** Returns the dialog for a version that the servers reject. */
function serverUpdateDialog() {
  if (isIos()) return PlatformModalType.SERVER_UPDATE_IOS;
  const isWebsiteEdition = getUpdateConfigType() === 'webSiteAppData';
  return isWebsiteEdition ? PlatformModalType.SERVER_UPDATE_WEB : PlatformModalType.SERVER_UPDATE_PLAYSTORE;
}

/** Handles updates of the app, some even before the sign-in, because that may fail on an old version. */
export function AppUpdateManager() {
  const { showServerUpdate, serverUpdateMessage } = useSelector(
    ({ splashStore }: PlatformState) => splashStore.serverAppUpdate,
  );
  const isConfigLoaded = useSelector(
    ({ splashStore }: PlatformState) => splashStore.fetchAppUpdateConfigState === FETCH_STATE.LOADED,
  );
  const isSignedIn = useSelector(({ authStore }: PlatformState) => authStore.isUserLoggedIn);
  const openDialogType = useSelector(({ dialog }: PlatformState) => dialog.type);
  const mayInterrupt = useMayInterrupt();

  useEffect(() => {
    // The servers reject every call until the app is updated, so this dialog replaces any other. It only waits until
    // the player may be interrupted, for example after a match.
    const dialogType = serverUpdateDialog();
    if (!showServerUpdate || !mayInterrupt || openDialogType === dialogType) return;
    openPlatformDialog(dialogType, { updateMessage: serverUpdateMessage });
  }, [showServerUpdate, serverUpdateMessage, openDialogType, mayInterrupt]);

  const [isDelayOver, setDelayOver] = useState(false);
  useEffect(() => {
    // Without this report that the bundle works, the next start would return to the previous one.
    void bundles.notifyReady();
    const timer = setTimeout(() => setDelayOver(true), BACKGROUND_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
  useEffect(() => {
    // Show an update at once if the open screen allows it. Later, this is called whenever the screen changes.
    if (isConfigLoaded) stateChangeHandler();
  }, [isConfigLoaded]);
  const mayUpdateInBackground = isDelayOver && isConfigLoaded && isSignedIn && !showServerUpdate;
  useEffect(() => {
    if (!mayUpdateInBackground) return;
    const starting = import('./startBackgroundUpdates').then(({ startBackgroundUpdates }) => startBackgroundUpdates());
    return () => void starting.then((stop) => stop());
  }, [mayUpdateInBackground]);
  return isDelayOver && <CodePushHandler onShowSplash={showSplashScreen} />;
}

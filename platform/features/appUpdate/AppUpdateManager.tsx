import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { mayRunBundle } from '@/device/mayRunBundle';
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

/** Gives the first screen time to load. */
const BACKGROUND_DELAY_MS = 3_000;

const CodePushHandler = lazyComponent(
  async () => (await import('./bundles/CodePushHandler')).CodePushHandler,
  () => null,
);

function serverUpdateDialog() {
  if (isIos()) return PlatformModalType.SERVER_UPDATE_IOS;
  const isWebsiteEdition = getUpdateConfigType() === 'webSiteAppData';
  return isWebsiteEdition ? PlatformModalType.SERVER_UPDATE_WEB : PlatformModalType.SERVER_UPDATE_PLAYSTORE;
}

/** Shows the updates that the servers require. Also before the sign-in, which may fail on an old version. */
export function AppUpdateManager() {
  const { showServerUpdate, serverUpdateMessage } = useSelector(
    ({ splashStore }: PlatformState) => splashStore.serverAppUpdate,
  );
  const isConfigLoaded = useSelector(
    ({ splashStore }: PlatformState) => splashStore.fetchAppUpdateConfigState === FETCH_STATE.LOADED,
  );
  const isSignedIn = useSelector(({ authStore }: PlatformState) => authStore.isUserLoggedIn);
  const openDialog = useSelector(({ dialog }: PlatformState) => dialog.type);
  const mayInterrupt = useMayInterrupt();

  useEffect(() => {
    // The servers reject every call until the app is updated, so this replaces any other dialog. It only waits for the
    // end of what must not be interrupted, such as a match.
    const type = serverUpdateDialog();
    if (!showServerUpdate || !mayInterrupt || openDialog === type) return;
    openPlatformDialog(type, { updateMessage: serverUpdateMessage });
  }, [showServerUpdate, serverUpdateMessage, openDialog, mayInterrupt]);

  const [isSettled, setSettled] = useState(false);
  useEffect(() => {
    // A new bundle is rolled back unless it reports at once that it works.
    if (mayRunBundle()) void import('@/device/bundles').then(({ bundles }) => bundles.notifyReady());
    const timer = setTimeout(() => setSettled(true), BACKGROUND_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
  useEffect(() => {
    if (isConfigLoaded) stateChangeHandler();
  }, [isConfigLoaded]);
  const isActive = isSettled && isConfigLoaded && isSignedIn && !showServerUpdate;
  useEffect(() => {
    if (!isActive) return;
    const starting = import('./startBackgroundUpdates').then(({ startBackgroundUpdates }) => startBackgroundUpdates());
    return () => void starting.then((stop) => stop());
  }, [isActive]);
  return isSettled && <CodePushHandler onShowSplash={showSplashScreen} />;
}

import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { hasBundle } from '@/device/hasBundle';
import { showSplashScreen } from '@/device/splash';
import { useMayInterrupt } from '@/platform/core/dialogs/mayInterrupt';
import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { PlatformModalType } from '@/platform/core/dialogs/PlatformModalType';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { getUpdateConfigType } from '@/platform/core/settings/appUpdateConfig';
import { FETCH_STATE } from '@/platform/core/settings/SettingsState';
import { isIos } from '@/platform/core/utils/editions';
import { loadLater } from '@/platform/ui/loadLater';
import { stateChangeHandler } from './stateChangeHandler';

/** The first screen comes first. */
const BACKGROUND_DELAY_MS = 3_000;

const CodePushHandler = loadLater(
  async () => (await import('./bundles/CodePushHandler')).CodePushHandler,
  () => null,
);

function serverUpdateDialog() {
  if (isIos()) return PlatformModalType.SERVER_UPDATE_IOS;
  const isOurOwn = getUpdateConfigType() === 'webSiteAppData';
  return isOurOwn ? PlatformModalType.SERVER_UPDATE_WEB : PlatformModalType.SERVER_UPDATE_PLAYSTORE;
}

/** Says what the servers want to have updated. Also before the sign-in, which an old version may not get past. */
export function AppUpdateManager() {
  const { showServerUpdate, serverUpdateMessage } = useSelector(
    ({ splashStore }: PlatformState) => splashStore.serverAppUpdate,
  );
  const isFileKnown = useSelector(
    ({ splashStore }: PlatformState) => splashStore.fetchAppUpdateConfigState === FETCH_STATE.LOADED,
  );
  const isSignedIn = useSelector(({ authStore }: PlatformState) => authStore.isUserLoggedIn);
  const openDialog = useSelector(({ dialog }: PlatformState) => dialog.type);
  const mayInterrupt = useMayInterrupt();

  useEffect(() => {
    // The servers answer nothing until the app is updated, so this replaces any other dialog. Only what is under way may end.
    const type = serverUpdateDialog();
    if (!showServerUpdate || !mayInterrupt || openDialog === type) return;
    openPlatformDialog(type, { updateMessage: serverUpdateMessage });
  }, [showServerUpdate, serverUpdateMessage, openDialog, mayInterrupt]);

  const [isSettled, setSettled] = useState(false);
  useEffect(() => {
    // New scripts that do not say at once that they work are taken back.
    if (hasBundle()) void import('@/device/bundles').then(({ bundles }) => bundles.notifyReady());
    const timer = setTimeout(() => setSettled(true), BACKGROUND_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
  useEffect(() => {
    if (isFileKnown) stateChangeHandler();
  }, [isFileKnown]);
  const isFollowed = isSettled && isFileKnown && isSignedIn && !showServerUpdate;
  useEffect(() => {
    if (!isFollowed) return;
    const following = import('./followUpdates').then(({ followUpdates }) => followUpdates());
    return () => void following.then((stop) => stop());
  }, [isFollowed]);
  return isSettled && <CodePushHandler onShowSplash={showSplashScreen} />;
}

import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { useMayInterrupt } from '@/platform/core/dialogs/mayInterrupt';
import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { PlatformModalType } from '@/platform/core/dialogs/PlatformModalType';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { isFreeApp, isIos } from '@/platform/core/utils/editions';
import { stateChangeHandler } from './stateChangeHandler';

function serverUpdateDialog() {
  if (isIos()) return PlatformModalType.SERVER_UPDATE_IOS;
  return isFreeApp() ? PlatformModalType.SERVER_UPDATE_PLAYSTORE : PlatformModalType.SERVER_UPDATE_WEB;
}

/** Says what the servers want to have updated. Also before the sign-in, which an old version may not get past. */
export function AppUpdateManager() {
  const { showServerUpdate, serverUpdateMessage } = useSelector(
    ({ splashStore }: PlatformState) => splashStore.serverAppUpdate,
  );
  const settingsState = useSelector(({ splashStore }: PlatformState) => splashStore.fetchAppUpdateConfigState);
  const openDialog = useSelector(({ dialog }: PlatformState) => dialog.type);
  const mayInterrupt = useMayInterrupt();

  useEffect(() => {
    // Whatever else wants to be shown: without the update the servers answer nothing. Only what is under way may end.
    const type = serverUpdateDialog();
    if (!showServerUpdate || !mayInterrupt || openDialog === type) return;
    openPlatformDialog(type, { updateMessage: serverUpdateMessage });
  }, [showServerUpdate, serverUpdateMessage, openDialog, mayInterrupt]);
  useEffect(() => {
    if (settingsState) stateChangeHandler();
  }, [settingsState]);
  return null;
}

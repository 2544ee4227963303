import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerRootPart } from '@/platform/core/registry/registerRootPart';
import { registerDialogLater } from '@/platform/ui/popups/registerDialogLater';
import { AppUpdateManager } from './AppUpdateManager';
import { ServerAppUpdate } from './components/ServerAppUpdate';

interface ServerUpdate {
  updateMessage?: string;
}

interface SoftUpdate {
  /** A strip at the bottom instead of a sheet. */
  isStrip?: boolean;
}

declare global {
  interface PlatformDialogs {
    SERVER_UPDATE_WEB: ServerUpdate;
    SERVER_UPDATE_PLAYSTORE: ServerUpdate;
    SERVER_UPDATE_IOS: ServerUpdate;
    WEB_SOFT_UPDATE: SoftUpdate;
    FLEXIBLE_UPDATE: SoftUpdate & { showFeatureFlexiblePopUp?: boolean; isFlexibleUpdateAllowed?: boolean };
  }
}

// Part of the first load: it must come even when the servers answer nothing else.
platformDialogs.register('SERVER_UPDATE_WEB', ServerAppUpdate);
platformDialogs.register('SERVER_UPDATE_PLAYSTORE', ServerAppUpdate);
platformDialogs.register('SERVER_UPDATE_IOS', ServerAppUpdate);

const softUpdate = async () => (await import('./components/SoftUpdate')).SoftUpdate;
registerDialogLater(platformDialogs, 'WEB_SOFT_UPDATE', softUpdate);
registerDialogLater(platformDialogs, 'FLEXIBLE_UPDATE', softUpdate);

registerRootPart({ name: 'updates', when: 'always', Part: AppUpdateManager });

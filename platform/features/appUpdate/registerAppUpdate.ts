import { PlatformModalType } from '@/platform/core/dialogs/PlatformModalType';
import { registerDialog } from '@/platform/core/dialogs/registerDialog';
import { registerRootPart } from '@/platform/core/root/registerRootPart';
import { registerDialogLater } from '@/platform/ui/registerDialogLater';
import { AppUpdateManager } from './AppUpdateManager';
import { ServerAppUpdate } from './components/ServerAppUpdate';

// Part of the first load: it must come even when the servers answer nothing else.
registerDialog(PlatformModalType.SERVER_UPDATE_WEB, ServerAppUpdate);
registerDialog(PlatformModalType.SERVER_UPDATE_PLAYSTORE, ServerAppUpdate);
registerDialog(PlatformModalType.SERVER_UPDATE_IOS, ServerAppUpdate);

const softUpdate = async () => (await import('./components/SoftUpdate')).SoftUpdate;
registerDialogLater(PlatformModalType.WEB_SOFT_UPDATE, softUpdate);
registerDialogLater(PlatformModalType.FLEXIBLE_UPDATE, softUpdate);

registerRootPart({ name: 'updates', when: 'always', Part: AppUpdateManager });

import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerLazyDialog } from '@/platform/ui/popups/registerLazyDialog';
import { lazyServerUpdate } from './components/lazyServerUpdate';
import type { FlexibleUpdateData, ServerUpdateData, SoftUpdateData } from './dialogData';

declare global {
  interface PlatformDialogs {
    // The servers reject this version. There is one dialog for each source of updates.
    SERVER_UPDATE_WEB: ServerUpdateData;
    SERVER_UPDATE_PLAYSTORE: ServerUpdateData;
    SERVER_UPDATE_IOS: ServerUpdateData;
    // Offers of an optional update: from the website, and from an app store.
    WEB_SOFT_UPDATE: SoftUpdateData;
    FLEXIBLE_UPDATE: FlexibleUpdateData;
  }
}

platformDialogs.register(
  'SERVER_UPDATE_WEB',
  lazyServerUpdate(async () => (await import('./components/ServerAppUpdate')).ServerAppUpdate),
);
platformDialogs.register(
  'SERVER_UPDATE_PLAYSTORE',
  lazyServerUpdate(async () => (await import('./components/ServerUpdatePlaystore')).ServerUpdatePlaystore),
);
platformDialogs.register(
  'SERVER_UPDATE_IOS',
  lazyServerUpdate(async () => (await import('./components/ServerUpdateIos')).ServerUpdateIos),
);
registerLazyDialog(
  platformDialogs,
  'WEB_SOFT_UPDATE',
  async () => (await import('./components/WebSoftUpdate')).WebSoftUpdate,
);
registerLazyDialog(
  platformDialogs,
  'FLEXIBLE_UPDATE',
  async () => (await import('./components/FlexibleUpdate')).FlexibleUpdate,
);

import { lazy } from 'react';
import { PlatformModalType } from '@/platform/core/dialogs/PlatformModalType';
import { registerDialog } from '@/platform/core/dialogs/registerDialog';
import { ServerAppUpdate } from './components/ServerAppUpdate';

// Part of the first load: it must come even when the servers answer nothing else.
registerDialog(PlatformModalType.SERVER_UPDATE_WEB, ServerAppUpdate);
registerDialog(PlatformModalType.SERVER_UPDATE_PLAYSTORE, ServerAppUpdate);
registerDialog(PlatformModalType.SERVER_UPDATE_IOS, ServerAppUpdate);

const SoftUpdate = lazy(() => import('./components/SoftUpdate').then((module) => ({ default: module.SoftUpdate })));
registerDialog(PlatformModalType.WEB_SOFT_UPDATE, SoftUpdate);
registerDialog(PlatformModalType.FLEXIBLE_UPDATE, SoftUpdate);

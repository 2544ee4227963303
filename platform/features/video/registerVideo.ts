import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerLazyDialog } from '@/platform/ui/popups/registerLazyDialog';
import type { VideoDialog } from './VideoModal';

declare global {
  interface PlatformDialogs {
    VIDEO_PLAYER: VideoDialog;
  }
}

/** `openPlatformDialog('VIDEO_PLAYER', …)` plays an explainer video. The dialog's code loads on first use. */
registerLazyDialog(platformDialogs, 'VIDEO_PLAYER', async () => (await import('./VideoModal')).VideoModal);

import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerDialogLater } from '@/platform/ui/popups/registerDialogLater';
import type { VideoDialog } from './VideoModal';

declare global {
  interface PlatformDialogs {
    VIDEO_PLAYER: VideoDialog;
  }
}

registerDialogLater(platformDialogs, 'VIDEO_PLAYER', async () => (await import('./VideoModal')).VideoModal);

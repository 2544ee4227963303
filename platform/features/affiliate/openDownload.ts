/*
 * Registers the download dialog under a name and opens it by that name. Registration happens on
 * import, so it has run before `openDownload` can be called.
 */
import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerDialogLater } from '@/platform/ui/popups/registerDialogLater';
import type { DownloadChoices } from './downloadChoices';

declare global {
  interface PlatformDialogs {
    SETTLEMENT_DOWNLOAD: DownloadChoices;
  }
}

// The name must match the key declared above. The dialog's code is imported only when this
// function runs.
registerDialogLater(
  platformDialogs,
  'SETTLEMENT_DOWNLOAD',
  async () => (await import('./components/DownloadModal')).DownloadModal,
);

/** Lets the affiliate choose what a report covers. */
export const openDownload = (choices: DownloadChoices) => openPlatformDialog('SETTLEMENT_DOWNLOAD', choices);

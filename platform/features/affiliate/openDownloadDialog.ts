import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerLazyDialog } from '@/platform/ui/popups/registerLazyDialog';
import type { DownloadChoices } from './downloadChoices';

declare global {
  interface PlatformDialogs {
    SETTLEMENT_DOWNLOAD: DownloadChoices;
  }
}

registerLazyDialog(
  platformDialogs,
  'SETTLEMENT_DOWNLOAD',
  async () => (await import('./components/DownloadModal')).DownloadModal,
);

/** Opens the dialog in which an affiliate chooses what a report of earnings covers, and downloads it. */
export const openDownloadDialog = (choices: DownloadChoices) => openPlatformDialog('SETTLEMENT_DOWNLOAD', choices);

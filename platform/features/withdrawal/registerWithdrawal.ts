import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerDialogLater } from '@/platform/ui/popups/registerDialogLater';
import type { WithdrawalOption } from './withdrawalRecords';

declare global {
  interface PlatformDialogs {
    /** For the withdrawal that is being made; at least one. */
    WITHDRAWAL_OPTIONS: { options: WithdrawalOption[] };
  }
}

registerDialogLater(
  platformDialogs,
  'WITHDRAWAL_OPTIONS',
  async () => (await import('./components/WithdrawalOptionsPopup')).WithdrawalOptionsPopup,
);

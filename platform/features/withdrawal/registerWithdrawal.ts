import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerLazyDialog } from '@/platform/ui/popups/registerLazyDialog';
import type { WithdrawalOption } from './withdrawalRecords';

declare global {
  interface PlatformDialogs {
    /** The options for the current withdrawal; at least one. */
    WITHDRAWAL_OPTIONS: { options: WithdrawalOption[] };
  }
}

registerLazyDialog(
  platformDialogs,
  'WITHDRAWAL_OPTIONS',
  async () => (await import('./components/WithdrawalOptionsPopup')).WithdrawalOptionsPopup,
);

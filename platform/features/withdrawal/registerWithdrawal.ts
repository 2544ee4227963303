import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerLazyDialog } from '@/platform/ui/popups/registerLazyDialog';
import type { WithdrawalOption } from './withdrawalRecords';

declare global {
  interface PlatformDialogs {
    /** Lets the player choose between paying TDS and the offers that avoid it. Needs at least one option. */
    WITHDRAWAL_OPTIONS: { options: WithdrawalOption[] };
  }
}

registerLazyDialog(
  platformDialogs,
  'WITHDRAWAL_OPTIONS',
  async () => (await import('./components/WithdrawalOptionsPopup')).WithdrawalOptionsPopup,
);

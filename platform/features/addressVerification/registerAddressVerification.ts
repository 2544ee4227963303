import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerLazyDialog } from '@/platform/ui/popups/registerLazyDialog';

declare global {
  interface PlatformDialogs {
    /** `screenToClose`: the route to close together with the dialog, if it is still in front. */
    BANNED_ADDRESS_DOCUMENT: { screenToClose?: string };
    /** `source`: the action that requires a verified address, such as a deposit, or the wallet. Only for analytics. */
    INSTANT_ADDRESS_VERIFICATION: { source: string };
  }
}

registerLazyDialog(
  platformDialogs,
  'BANNED_ADDRESS_DOCUMENT',
  async () => (await import('./components/BannedAddressDocModal')).BannedAddressDocModal,
);
registerLazyDialog(
  platformDialogs,
  'INSTANT_ADDRESS_VERIFICATION',
  async () => (await import('./instant/InstantVerificationLanding')).InstantVerificationLanding,
);

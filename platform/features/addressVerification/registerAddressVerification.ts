import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerLazyDialog } from '@/platform/ui/popups/registerLazyDialog';

declare global {
  interface PlatformDialogs {
    /** `askedBy`: the screen to close together with the dialog, if it is still open. */
    BANNED_ADDRESS_DOCUMENT: { askedBy?: string };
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

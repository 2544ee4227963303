import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerDialogLater } from '@/platform/ui/popups/registerDialogLater';

declare global {
  interface PlatformDialogs {
    /** `askedBy`: the screen that must not stay open. */
    BANNED_ADDRESS_DOCUMENT: { askedBy?: string };
    INSTANT_ADDRESS_VERIFICATION: { source: string };
  }
}

registerDialogLater(
  platformDialogs,
  'BANNED_ADDRESS_DOCUMENT',
  async () => (await import('./components/BannedAddressDocModal')).BannedAddressDocModal,
);
registerDialogLater(
  platformDialogs,
  'INSTANT_ADDRESS_VERIFICATION',
  async () => (await import('./instant/InstantVerificationLanding')).InstantVerificationLanding,
);

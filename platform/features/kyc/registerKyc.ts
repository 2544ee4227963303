import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerLazyDialog } from '@/platform/ui/popups/registerLazyDialog';

interface Blocked {
  /** Analytics properties from the code that opens the dialog. */
  trackingProps?: Record<string, unknown>;
  data?: { userId?: number | string };
  /** Called after the dialog has closed. */
  onClose?: () => void;
}

declare global {
  interface PlatformDialogs {
    POPUP_KYC: Blocked & {
      kycModalType?: string;
      /** Replaces the default text for `kycModalType`. */
      limitText?: string;
    };
    POPUP_PAYMENT_PROOF: Blocked & { paymentProofModalType: string };
  }
}

registerLazyDialog(platformDialogs, 'POPUP_KYC', async () => (await import('./components/KycPopup')).KycPopup);
registerLazyDialog(
  platformDialogs,
  'POPUP_PAYMENT_PROOF',
  async () => (await import('./components/PaymentProofPopup')).PaymentProofPopup,
);

import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerDialogLater } from '@/platform/ui/popups/registerDialogLater';

interface Blocked {
  /** For the reports, as whoever raises the dialog knows it. */
  trackingProps?: Record<string, unknown>;
  data?: { userId?: number | string };
  /** After it has closed. */
  onClose?: () => void;
}

declare global {
  interface PlatformDialogs {
    POPUP_KYC: Blocked & {
      kycModalType?: string;
      /** In place of the kind's own text. */
      limitText?: string;
    };
    POPUP_PAYMENT_PROOF: Blocked & { paymentProofModalType: string };
  }
}

registerDialogLater(platformDialogs, 'POPUP_KYC', async () => (await import('./components/KycPopup')).KycPopup);
registerDialogLater(
  platformDialogs,
  'POPUP_PAYMENT_PROOF',
  async () => (await import('./components/PaymentProofPopup')).PaymentProofPopup,
);

import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerLazyDialog } from '@/platform/ui/popups/registerLazyDialog';

/** The data of both dialogs for players who may not deposit, withdraw or play for money until they prove something. */
interface BlockedPlayerDialog {
  /** Analytics properties from the code that opens the dialog. */
  trackingProps?: Record<string, unknown>;
  /** Also for analytics. */
  data?: { userId?: number | string };
  /** Called after the dialog has closed. */
  onClose?: () => void;
}

declare global {
  interface PlatformDialogs {
    POPUP_KYC: BlockedPlayerDialog & {
      /** A `KycPopupType`, which says what is blocked. Missing for deposits, where `limitText` explains it. */
      kycModalType?: string;
      /** Replaces the default text for `kycModalType`. */
      limitText?: string;
    };
    /** The player must prove a payment first. Support calls them for that. */
    POPUP_PAYMENT_PROOF: BlockedPlayerDialog & {
      /** A `KycPopupType`. */
      paymentProofModalType: string;
    };
  }
}

registerLazyDialog(platformDialogs, 'POPUP_KYC', async () => (await import('./components/KycPopup')).KycPopup);
registerLazyDialog(
  platformDialogs,
  'POPUP_PAYMENT_PROOF',
  async () => (await import('./components/PaymentProofPopup')).PaymentProofPopup,
);

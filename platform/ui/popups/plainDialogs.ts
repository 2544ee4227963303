interface Blocked {
  /** Shown in place of the dialog's own text. */
  limitText?: string;
  trackingProps?: Record<string, unknown>;
  data?: { userId?: number | string };
  onClose?: () => void;
}

declare global {
  interface PlatformDialogs {
    POPUP_KYC: Blocked & { kycModalType?: string };
    POPUP_PAYMENT_PROOF: Blocked & { paymentProofModalType: string };
    NO_TDS: undefined;
    TDS_POLICY_INFO: undefined;
    VIDEO_PLAYER: { videoId: string; onCloseCallback?: () => void };
  }
}

/** Dialogs that say why something cannot go on, and no more. A feature with a dialog of its own takes its name away. */
export const PLAIN_DIALOGS = ['POPUP_KYC', 'POPUP_PAYMENT_PROOF', 'NO_TDS', 'TDS_POLICY_INFO', 'VIDEO_PLAYER'] as const;
export type PlainDialogType = (typeof PLAIN_DIALOGS)[number];

/** Why the dialog `KycPopup` opens: what is blocked until KYC is complete, or which limit for deposits is reached. */
export const KycPopupType = {
  ADD_CASH_BLOCKED: 'addCashBlocked',
  JOIN_CONTEST_BLOCKED: 'joinContestBlocked',
  WITHDRAW_BLOCKED: 'withdrawBlocked',
  PAID_GAMES_BLOCKED: 'paidGamesBlocked',
  /** The limit for all deposits together. */
  MAX_LIMIT: 'max',
  PER_TRANSACTION_LIMIT: 'perTxnLimit',
  KYC_REQUIRED: 'kyc_mandatory',
} as const;

/** Analytics' names for the reasons. "40K" and "10K" are fixed parts of them: the server sets the actual limits. */
const KYC_POPUP_ROUTES: Record<string, string> = {
  [KycPopupType.MAX_LIMIT]: 'ADD_CASH_40K',
  [KycPopupType.PER_TRANSACTION_LIMIT]: 'ADD_CASH_10K',
  [KycPopupType.ADD_CASH_BLOCKED]: 'ADD_CASH_BLOCKED',
  [KycPopupType.JOIN_CONTEST_BLOCKED]: 'JOIN_CONTEST_BLOCKED',
  [KycPopupType.WITHDRAW_BLOCKED]: 'WITHDRAW_BLOCKED',
};
const PAYMENT_PROOF_ROUTES: Record<string, string> = {
  [KycPopupType.JOIN_CONTEST_BLOCKED]: 'JOIN_CONTEST_BLOCKED',
  [KycPopupType.WITHDRAW_BLOCKED]: 'WITHDRAW_BLOCKED',
};

export const getKycPopupRoute = (kind = ''): string => KYC_POPUP_ROUTES[kind] ?? 'DEFAULT_ROUTE';
export const getPaymentProofPopupRoute = (kind = ''): string => PAYMENT_PROOF_ROUTES[kind] ?? 'ADD_CASH_BLOCKED';
/** The `criteria` of all events of the payment proof dialog, but only of the KYC dialog's dismissal. */
export const POPUP_CRITERIA = 'ADD_CASH_MULTIPLIER';

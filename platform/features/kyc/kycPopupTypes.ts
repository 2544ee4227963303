/** What is blocked until the player has completed KYC. */
export const KycPopupType = {
  ADD_CASH_BLOCKED: 'addCashBlocked',
  JOIN_CONTEST_BLOCKED: 'joinContestBlocked',
  WITHDRAW_BLOCKED: 'withdrawBlocked',
  PAID_GAMES_BLOCKED: 'paidGamesBlocked',
  MAX_LIMIT: 'max',
  PER_TRANSACTION_LIMIT: 'perTxnLimit',
  KYC_REQUIRED: 'kyc_mandatory',
} as const;

const ROUTES: Record<string, string> = {
  max: 'ADD_CASH_40K',
  perTxnLimit: 'ADD_CASH_10K',
  addCashBlocked: 'ADD_CASH_BLOCKED',
  joinContestBlocked: 'JOIN_CONTEST_BLOCKED',
  withdrawBlocked: 'WITHDRAW_BLOCKED',
};
const PROOF_ROUTES: Record<string, string> = {
  joinContestBlocked: 'JOIN_CONTEST_BLOCKED',
  withdrawBlocked: 'WITHDRAW_BLOCKED',
};

/** The names that analytics uses for the place and the reason. */
export const getKycPopupRoute = (kind = ''): string => ROUTES[kind] ?? 'DEFAULT_ROUTE';
export const getPaymentProofPopupRoute = (kind = ''): string => PROOF_ROUTES[kind] ?? 'ADD_CASH_BLOCKED';
export const POPUP_CRITERIA = 'ADD_CASH_MULTIPLIER';

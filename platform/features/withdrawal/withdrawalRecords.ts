/** The validated results of the withdrawal requests. Amounts are in rupees. */

import { getWithdrawStatus } from '@/platform/core/utils/statuses';
import { ANY_ID, type ValidFields } from '@/platform/core/utils/validFields';

export const WithdrawlMethods = { UPI: 'upi', BANK: 'bank' } as const;
export type WithdrawlMethod = (typeof WithdrawlMethods)[keyof typeof WithdrawlMethods];

/** The server's values for the methods. */
export const withdrawalModes = { bank: 1, upi: 3 } as const satisfies Record<WithdrawlMethod, number>;

export const OFFER_TYPE = { REGULAR: 0, SAVER: 1, SUPER_SAVER: 2 } as const;

export interface BankAccountEntry {
  accountNumber: string;
  ifsc?: string;
  /** The account holder's name. */
  name?: string;
  bankName?: string;
  bankImgUrl?: string;
  /** A value of KYC_STATUS_CODE. Only verified accounts can receive money. */
  status?: number;
  remark?: string;
}

export interface UpiIdEntry {
  upiHandle: string;
  name?: string;
  bankImgUrl?: string;
  status?: number;
  remark?: string;
}

export type Destination = { method: 'bank'; entry: BankAccountEntry } | { method: 'upi'; entry: UpiIdEntry };

export interface BlockFlags {
  isWithdrawBlocked: boolean;
  /** How the player can lift the block. */
  showWithdrawKyc: boolean;
  showPaymentProof: boolean;
}

export interface WithdrawalAccounts {
  /** False once the day's withdrawal has been made. */
  isWithdrawAllowed?: boolean;
  isKycRequired: boolean;
  /** Withdraws immediately, without a confirmation. */
  isOldFlow: boolean;
  minimumWithdrawalLimit?: number;
  /** If missing, there is no limit. */
  maximumWithdrawalLimit?: number;
  maxWithdrawWithoutTds?: number;
  /** The total amount ever withdrawn. */
  lfWithdrawalBalance?: number;
  enableBank: boolean;
  enableUPI: boolean;
  bankAccounts: BankAccountEntry[];
  upiIds: UpiIdEntry[];
  lastWithdrawalDetails?: { paymentMode?: number; accountNumber?: string; upiHandle?: string };
}

/** The tax on one withdrawal. Its dialog reads further fields. */
export interface TaxBreakdownInfo {
  /** Identifies these figures in the request. */
  id: number | string;
  w_amnt_rqst: number;
  tds_final: number;
  /** What reaches the bank. */
  w_amnt_crdt: number;
  [field: string]: unknown;
}

export interface WithdrawalOption {
  /** Continues to the offers without TDS. */
  isOfferFlow?: boolean;
  totalAmount: number;
  label?: string;
  tdsDeducted: number;
  netAmount: number;
}

/** Splits the winnings between the bank and the game balance, so that no TDS is due. */
export interface WithdrawalOffer {
  /** A value of OFFER_TYPE. */
  offerType: number;
  label?: string;
  title?: string;
  offerImgUrl?: string;
  totalUserGainedAmount?: number;
  /** What reaches the bank. */
  withdrawalAmount: number;
  /** The part that goes to the game balance. */
  gsAmount?: number;
  bsAmount?: number;
  offerCredit?: { ds?: number };
  discountedWithdrawalFee?: number;
  bsProportion?: number;
  gsProportion?: number;
  withdrawRequestId: number | string;
  requestedAmount?: number;
  tdsDeducted?: number;
  isYearEndWithdrawal?: boolean;
}

export interface WithdrawalOffers {
  regularPack: WithdrawalOffer[];
  boosterPack: WithdrawalOffer[];
  selectedOfferType?: number;
  recommendedOfferType?: number;
}

/** The state of a withdrawal, and how it is split. */
export const WITHDRAWAL = {
  transactionId: ANY_ID,
  /** Interpreted by `getWithdrawStatus`. */
  transactionStatusId: 0,
  transactionStatus: '',
  /** Milliseconds, or a date. */
  createdAt: '',
  /** The time of the last update. */
  updatedAt: '',
  mode: '',
  bankName: '',
  bankAccountNumber: '',
  /** The UPI ID, if the money went to one. */
  paymentSubMethod: '',
  utr: '',
  isOfferFlow: true,
  isYearEndWithdrawal: true,
  totalAmountRequested: 0,
  amount: 0,
  withdrawalFee: 0,
  tdsDeducted: 0,
  offerType: 0,
  label: '',
  title: '',
  offerImgUrl: '',
  offerCredit: { ds: 0 },
  gsAmount: 0,
  bsAmount: 0,
  downloadInvoiceLink: '',
  downloadCreditNoteLink: '',
};
export type WithdrawalId = number | string;
export type WithdrawalRecord = ValidFields<typeof WITHDRAWAL> & { transactionId: WithdrawalId };

/** The bank has paid the money, or it was refunded. */
export const isWithdrawalFinished = ({ transactionStatusId }: WithdrawalRecord) =>
  ['Successful', 'Failed'].includes(getWithdrawStatus(transactionStatusId));

/** A withdrawal that was just made. */
export interface CreatedWithdrawal {
  transactionId: WithdrawalId;
  amount?: number;
  transactionStatusId?: number;
  message?: string;
}

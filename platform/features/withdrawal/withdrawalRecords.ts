/** What the withdrawal's calls answer, once it has been checked. Amounts are rupees. */

import { ANY_ID, type Fitted } from '@/platform/core/utils/fitted';
import { getWithdrawStatus } from '@/platform/core/utils/statuses';

export const WithdrawlMethods = { UPI: 'upi', BANK: 'bank' } as const;
export type WithdrawlMethod = (typeof WithdrawlMethods)[keyof typeof WithdrawlMethods];

/** The same as the server writes them. */
export const withdrawalModes = { bank: 1, upi: 3 } as const satisfies Record<WithdrawlMethod, number>;

export const OFFER_TYPE = { REGULAR: 0, SAVER: 1, SUPER_SAVER: 2 } as const;

export interface BankAccountEntry {
  accountNumber: string;
  ifsc?: string;
  /** Of its holder. */
  name?: string;
  bankName?: string;
  bankImgUrl?: string;
  /** A value of KYC_STATUS_CODE; money goes to verified ones alone. */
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
  /** What lifts the block. */
  showWithdrawKyc: boolean;
  showPaymentProof: boolean;
}

export interface WithdrawalAccounts {
  /** False once the day's withdrawal has been made. */
  isWithdrawAllowed?: boolean;
  isKycRequired: boolean;
  /** Withdraws at once, without a confirmation. */
  isOldFlow: boolean;
  minimumWithdrawalLimit?: number;
  /** Absent: no limit. */
  maximumWithdrawalLimit?: number;
  maxWithdrawWithoutTds?: number;
  /** All that was ever withdrawn. */
  lfWithdrawalBalance?: number;
  enableBank: boolean;
  enableUPI: boolean;
  bankAccounts: BankAccountEntry[];
  upiIds: UpiIdEntry[];
  lastWithdrawalDetails?: { paymentMode?: number; accountNumber?: string; upiHandle?: string };
}

/** The tax on one withdrawal; its dialog reads more fields of it. */
export interface TaxBreakdownInfo {
  /** Names these figures in the request. */
  id: number | string;
  w_amnt_rqst: number;
  tds_final: number;
  /** What reaches the bank. */
  w_amnt_crdt: number;
  [field: string]: unknown;
}

export interface WithdrawalOption {
  /** Without TDS: goes on to the offers. */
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
  /** What goes back into play. */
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

/** How a withdrawal stands, and how it splits up. */
export const WITHDRAWAL = {
  transactionId: ANY_ID,
  /** `getWithdrawStatus` reads it. */
  transactionStatusId: 0,
  transactionStatus: '',
  /** Milliseconds, or a date. */
  createdAt: '',
  /** When it last moved on. */
  updatedAt: '',
  mode: '',
  bankName: '',
  bankAccountNumber: '',
  /** The UPI ID, where it went to one. */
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
export type WithdrawalRecord = Fitted<typeof WITHDRAWAL> & { transactionId: WithdrawalId };

/** The bank has paid it, or it has come back. */
export const isOver = ({ transactionStatusId }: WithdrawalRecord) =>
  ['Successful', 'Failed'].includes(getWithdrawStatus(transactionStatusId));

/** A withdrawal that has just been made. */
export interface CreatedWithdrawal {
  transactionId: WithdrawalId;
  amount?: number;
  transactionStatusId?: number;
  message?: string;
}

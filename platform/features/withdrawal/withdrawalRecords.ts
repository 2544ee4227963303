/** The records that the server calls for withdrawals return. All amounts are in rupees. */

import { getWithdrawStatus } from '@/platform/core/utils/statuses';
import { ANY_ID, type ValidFields } from '@/platform/core/utils/validFields';

export const WithdrawlMethods = { UPI: 'upi', BANK: 'bank' } as const;
export type WithdrawlMethod = (typeof WithdrawlMethods)[keyof typeof WithdrawlMethods];

/** The server's numbers for the methods. */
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
  /** The server's explanation of the status. */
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
  /** How the player can lift the block: by completing KYC, or by proving a payment. */
  showWithdrawKyc: boolean;
  showPaymentProof: boolean;
}

export interface WithdrawalAccounts {
  /** False after a withdrawal, until the next day. */
  isWithdrawAllowed?: boolean;
  /** Without KYC, the player can neither withdraw nor add an account. */
  isKycRequired: boolean;
  /** "Continue" withdraws at once, without a confirmation. */
  isOldFlow: boolean;
  minimumWithdrawalLimit?: number;
  /** If missing or 0, there is no limit. */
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

/** The TDS on one withdrawal. The dialog that explains it reads further fields. */
export interface TaxBreakdownInfo {
  /** Sent with the request for the withdrawal, so that the server applies the TDS that the player has seen. */
  id: number | string;
  /** The amount to withdraw. */
  w_amnt_rqst: number;
  /** The TDS on it. */
  tds_final: number;
  /** The amount that reaches the bank. */
  w_amnt_crdt: number;
  [field: string]: unknown;
}

/** One of the ways to withdraw an amount: with TDS, or through an offer. */
export interface WithdrawalOption {
  /** Continues to the offers that avoid TDS. */
  isOfferFlow?: boolean;
  totalAmount: number;
  label?: string;
  tdsDeducted: number;
  /** What remains of the amount after TDS. */
  netAmount: number;
}

/** An offer to send only a part to the bank and the rest to the game balance, so that no TDS is due. */
export interface WithdrawalOffer {
  /** A value of OFFER_TYPE. */
  offerType: number;
  /** The offer's name, such as "Saver". */
  label?: string;
  /** Its advantage, such as "Extra credits". */
  title?: string;
  offerImgUrl?: string;
  /** All that the player gets: at the bank, in the game balance and as discount credits. */
  totalUserGainedAmount?: number;
  /** The amount that reaches the bank. */
  withdrawalAmount: number;
  /** The part for the game balance. */
  gsAmount?: number;
  /** The part for the bank, before the fee. */
  bsAmount?: number;
  /** The discount credits that the player gets in return. */
  offerCredit?: { ds?: number };
  discountedWithdrawalFee?: number;
  /** `bsAmount` and `gsAmount` in percent. */
  bsProportion?: number;
  gsProportion?: number;
  /** Sent with the request for the withdrawal. */
  withdrawRequestId: number | string;
  requestedAmount?: number;
  tdsDeducted?: number;
  isYearEndWithdrawal?: boolean;
}

export interface WithdrawalOffers {
  regularPack: WithdrawalOffer[];
  /** Offers that put more of the amount into the game balance. */
  boosterPack: WithdrawalOffer[];
  selectedOfferType?: number;
  recommendedOfferType?: number;
}

/** The model for a withdrawal in the history. Only the types of the values matter: see `validFields`. */
export const WITHDRAWAL = {
  transactionId: ANY_ID,
  /** Interpreted by `getWithdrawStatus`. */
  transactionStatusId: 0,
  transactionStatus: '',
  /** In milliseconds, or as a date. */
  createdAt: '',
  /** The time of the last update. */
  updatedAt: '',
  /** "BANK" or "UPI". */
  mode: '',
  bankName: '',
  bankAccountNumber: '',
  /** The UPI ID, if the money went to one. */
  paymentSubMethod: '',
  utr: '',
  /** Made with an offer that avoids TDS. */
  isOfferFlow: true,
  /** The tax year has ended, so the TDS is not refunded if the withdrawal fails. */
  isYearEndWithdrawal: true,
  /** The amount deducted from the winnings. */
  totalAmountRequested: 0,
  /** The amount that reaches the bank. */
  amount: 0,
  withdrawalFee: 0,
  tdsDeducted: 0,
  offerType: 0,
  label: '',
  title: '',
  offerImgUrl: '',
  /** See `WithdrawalOffer`. */
  offerCredit: { ds: 0 },
  gsAmount: 0,
  bsAmount: 0,
  downloadInvoiceLink: '',
  downloadCreditNoteLink: '',
};
export type WithdrawalId = number | string;
export type WithdrawalRecord = ValidFields<typeof WITHDRAWAL> & { transactionId: WithdrawalId };

/** Whether the bank has paid out the money, or the withdrawal has failed. */
export const isWithdrawalFinished = ({ transactionStatusId }: WithdrawalRecord) =>
  ['Successful', 'Failed'].includes(getWithdrawStatus(transactionStatusId));

/** The server's response to a successful request for a withdrawal. */
export interface CreatedWithdrawal {
  transactionId: WithdrawalId;
  amount?: number;
  transactionStatusId?: number;
  message?: string;
}

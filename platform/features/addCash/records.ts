import type { BenefitRange } from '@/protocol/offerBenefits';

/** Records of the payment service. Amounts are in rupees. */

/** The kind of wallet that a payment was started with. Each has its own add-cash screens. */
export type PaymentFlow = 'gst' | 'classic';

/** What an offer adds to deposits from `minAddCash` to `maxAddCash`, as the server sends it. */
export interface OfferRange {
  minAddCash: number;
  maxAddCash: number;
  /** Percentages of the deposit, and maximums: "bns" is the bonus, "ic" instant cash and "dcs" discount credits. */
  bnsprcnt: number;
  maxbns: number;
  icprcnt: number;
  maxic: number;
  dcsprcnt?: number;
  maxdcs?: number;
  /** A ticket that comes with the deposit. It pays the entry fee of selected games. */
  ticketType?: string;
  ticketAmount?: number;
  /** Sent by the server, but not used. */
  ofs?: number;
}

export interface SavedCard {
  cardFingerprint: string;
  /** Masked except for the last digits. */
  cardNumber: string;
  cardIssuer: string;
  cardType: string;
  cardBrand?: string;
  cardToken: string;
  tokenizeSupport?: boolean;
}

/** The service's check of a card that the player has typed in. */
export interface CardCheck {
  valid?: boolean;
  bank?: string;
  brand: string;
  /** "CREDIT" or "DEBIT" */
  card_type: string;
  tokenizeSupport?: boolean;
  /** INVALID_CARD_ERROR_CODE or INVALID_EXPIRY_DATE_ERROR_CODE */
  errorCode?: number;
}

export interface SavedWallet {
  id: string;
  wallet: string;
  linked?: boolean;
  token?: string;
  /** Null if the wallet cannot be used. May also be missing. */
  currentBalance?: number | null;
}

/** A payment method that the player has used before. */
export interface SavedMethodRef {
  /** "cards", "wallets" or another kind. Always set in the server's list of saved methods. */
  key?: string;
  paymentType: string;
  /** A card's fingerprint, a full UPI ID, or the code of a wallet, app or bank. */
  paymentInstrument: string;
  saved?: boolean;
  /** Set for a UPI ID that was typed in and is to be saved. */
  toSave?: boolean;
}

/** How much a player may add without KYC. */
interface KycLimits {
  kycRequired?: boolean;
  perTxnLimit?: number;
  /** The lifetime limit. `max` is what is left of it. */
  total?: number;
  max?: number;
}

/** The flags that decide whether the player may add cash now. */
interface DepositBlocks {
  /** Deposits are blocked. With `showKyc`, the amount step asks for KYC, which lifts the block. */
  isBlocked?: boolean;
  showKyc?: boolean;
  /** The same two flags, checked when the player pays. */
  isAddCashBlocked?: boolean;
  showAddCashKyc?: boolean;
  /** A proof of payment lifts the block. */
  showPaymentProof?: boolean;
}

export interface AddCashConfig extends DepositBlocks {
  isFirstTimeUser?: boolean;
  issueBonusForTokenizedCards?: boolean;
  minAddCash?: number;
  /** The minimum for a player who needs the deposit to join a game. */
  minAddCashDelta?: number;
  offer?: { offerId?: string; offerText?: string; offerType?: string; addCashOfferBreakupList?: OfferRange[] };
  savedMethods?: { customer_id?: string; cards?: SavedCard[]; wallets?: { list?: SavedWallet[] } };
  lastUsed?: SavedMethodRef & { lastAmt?: number };
  paymentMethods?: SavedMethodRef[];
  kyc?: KycLimits;
}

/** An amount to deposit, and what the player gets for it after tax. The server calculates all of it. */
export interface OfferPack {
  inputAmount: number;
  /** The amount to pay, including tax. */
  transactionAmount: number;
  /** The amount to play with. */
  buyInValue: number;
  totalTax?: number;
  /** In percent. */
  effectiveTaxRate?: number;
  /** The part that is credited as a deposit. */
  taxableAmount?: number;
  discountCredits?: number;
  forYou?: boolean;
  bestValue?: boolean;
}

/** The model for `validFields` with the amounts of a pack. An order contains them too. */
export const PACK_AMOUNTS = {
  inputAmount: 0,
  transactionAmount: 0,
  buyInValue: 0,
  totalTax: 0,
  effectiveTaxRate: 0,
  taxableAmount: 0,
  discountCredits: 0,
};

export interface PaymentOrder {
  environment?: string;
  amount?: number;
  orderId: string;
  merchantId?: string;
  /** Grants access to the payment SDK. Must never be logged. */
  sessionToken: string;
  customerId?: string;
  returnUrl: string;
}

/** The service's record of a deposit. */
export interface OrderDetails {
  orderId?: string;
  /** "PAID", "UNPAID", "NEW" (not yet approved in the payment app), or another value while pending. */
  status?: string;
  /** Why no money was taken, if the bank was not the reason. */
  failureReason?: string;
  createdAt?: number | string;
  /** Has one entry, whose key is the kind of method. */
  paymentDetail?: Record<string, Record<string, string | undefined> | undefined>;
  /** The name of the method that the player chose, for orders that name none. */
  pressedMethod?: string;
  addCashDetails?: Partial<OfferPack>;
}

/** An `OfferRange` in the app's own format. The fields below have the same names in both. */
export interface PackOfferRange extends BenefitRange {
  dcsprcnt?: number;
  maxdcs?: number;
  ofs?: number;
  ticketType?: string;
  ticketAmount?: number;
}

export type PaymentLogo =
  'paytm' | 'phonepe' | 'mobikwik' | 'amazonPay' | 'GPay' | 'upi' | 'card' | 'netbanking' | 'bottombar_wallet_active';

/** One of our own logos, or a URL. */
export type MethodImage = PaymentLogo | { uri: string };

interface DisplayConfig {
  mainImage: MethodImage;
  displayName: string;
  subDisplayName?: string;
  /** The name of the method in analytics. */
  pType: string;
  /** The minimum amount for this method. */
  minAmountRequiredFromConfig?: number;
  saved?: boolean;
}

interface CardChoice {
  cardNumber?: string;
  cardIssuer?: string;
  cardBrand?: string;
}

/** A payment method that is ready to use. */
export type PaymentChoice = { displayConfig: DisplayConfig } & (
  | { paymentType: 'PAYTM'; data: Partial<SavedWallet> }
  | { paymentType: 'WALLET'; data: { paymentInstrument: string; paymentMethods: 'WALLET' } }
  /** `unknown`: the payment app is installed, but missing from the server's configuration. */
  | { paymentType: 'UPI'; data: { paymentInstrument: string; pkgId?: string; unknown?: boolean } }
  | { paymentType: 'NETBANKING'; data: { paymentInstrument: string; bankName: string } }
  | { paymentType: 'CARD'; data: SavedCard | CardChoice }
  /** A payment request to a UPI ID. The fields are its parts before and after the "@". */
  | { paymentType: 'COLLECT'; data: { enteredUPIId: string; selectedVPA: string; toSave?: boolean } }
);

/** The server's `AddCashConfig` in the format that the screens use. */
export interface AddCashSetup extends DepositBlocks {
  isFirstTimeUser: boolean;
  issueBonusForTokenizedCards?: boolean;
  lastSuccessfullAddCash?: number;
  packOfferCashConfig: PackOfferRange[];
  packOfferId?: string;
  packOfferTxt?: string;
  offerType?: string;
  paymentMethods: SavedMethodRef[];
  savedCards: SavedCard[];
  wallets: SavedWallet[];
  lastPaymentData?: PaymentChoice;
  customerId?: string;
  kyc?: KycLimits;
  minAddCash?: number;
  minAddCashDelta?: number;
}

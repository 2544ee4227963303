import type { BenefitRange } from '@/protocol/offerBenefits';

/** What the payment service tells. Amounts are in rupees. */

/** Which add cash a payment began in: the newer one with its tax, or the classic one. */
export type PaymentFlow = 'gst' | 'classic';

/** A range of the offer in force, as the server sends it. */
export interface OfferRange {
  minAddCash: number;
  maxAddCash: number;
  bnsprcnt: number;
  maxbns: number;
  icprcnt: number;
  maxic: number;
  dcsprcnt?: number;
  maxdcs?: number;
  ofs?: number;
  ticketType?: string;
  ticketAmount?: number;
}

export interface SavedCard {
  cardFingerprint: string;
  /** All but the last digits are hidden. */
  cardNumber: string;
  cardIssuer: string;
  cardType: string;
  cardBrand?: string;
  cardToken: string;
  tokenizeSupport?: boolean;
}

/** What the service says of a card that is typed in. */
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
  /** Null when it cannot be used; it may also be left open. */
  currentBalance?: number | null;
}

/** A method that the player has used before. */
export interface SavedMethodRef {
  /** "cards", "wallets" or another kind. */
  key: string;
  paymentType: string;
  /** A card's fingerprint, a whole UPI id, or the code of a wallet, app or bank. */
  paymentInstrument: string;
  saved?: boolean;
  /** Of a UPI id that was typed in: it is to be kept. */
  toSave?: boolean;
}

/** Without KYC a player may add so much. */
interface KycLimits {
  kycRequired?: boolean;
  perTxnLimit?: number;
  /** In a lifetime; `max` is what is left of it. */
  total?: number;
  max?: number;
}

/** What decides whether this player may add cash now. */
interface DepositBlocks {
  isBlocked?: boolean;
  showKyc?: boolean;
  isAddCashBlocked?: boolean;
  showAddCashKyc?: boolean;
  showPaymentProof?: boolean;
}

export interface AddCashConfig extends DepositBlocks {
  isFirstTimeUser?: boolean;
  issueBonusForTokenizedCards?: boolean;
  minAddCash?: number;
  minAddCashDelta?: number;
  offer?: { offerId?: string; offerText?: string; offerType?: string; addCashOfferBreakupList?: OfferRange[] };
  savedMethods?: { customer_id?: string; cards?: SavedCard[]; wallets?: { list?: SavedWallet[] } };
  lastUsed?: SavedMethodRef & { lastAmt?: number };
  paymentMethods?: SavedMethodRef[];
  kyc?: KycLimits;
}

/** An offer pack: what an amount is worth after tax. The app reckons none of it. */
export interface AddCashDetails {
  inputAmount: number;
  /** What is paid, tax included. */
  transactionAmount: number;
  /** What there is to play with. */
  buyInValue: number;
  totalTax?: number;
  /** Percent. */
  effectiveTaxRate?: number;
  /** What comes to the game balance. */
  taxableAmount?: number;
  discountCredits?: number;
  forYou?: boolean;
  bestValue?: boolean;
}

/** The amounts of a pack, which an order has as well. */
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
  /** Lets the payment SDK in; never logged. */
  sessionToken: string;
  customerId?: string;
  returnUrl: string;
}

/** The service's record of a deposit. */
export interface OrderDetails {
  orderId?: string;
  /** "PAID", "UNPAID", "NEW" while a payment app asks the player who has gone back, or still on its way. */
  status?: string;
  /** Why no money was taken, where that was not the bank's doing. */
  failureReason?: string;
  createdAt?: number | string;
  /** One entry, named after the kind of method. */
  paymentDetail?: Record<string, Record<string, string | undefined> | undefined>;
  /** The method that was pressed, for an order that names none. */
  pressedMethod?: string;
  addCashDetails?: Partial<AddCashDetails>;
}

/** An offer range in the app's own words. */
export interface PackOfferRange extends BenefitRange {
  dcsprcnt?: number;
  maxdcs?: number;
  ofs?: number;
  ticketType?: string;
  ticketAmount?: number;
}

export type PaymentLogo =
  'paytm' | 'phonepe' | 'mobikwik' | 'amazonPay' | 'GPay' | 'upi' | 'card' | 'netbanking' | 'bottombar_wallet_active';

/** A logo of our own, or an address. */
export type MethodImage = PaymentLogo | { uri: string };

interface DisplayConfig {
  mainImage: MethodImage;
  displayName: string;
  subDisplayName?: string;
  pType: string;
  /** Less cannot be paid in this way. */
  minAmountRequiredFromConfig?: number;
  saved?: boolean;
}

interface CardChoice {
  cardNumber?: string;
  cardIssuer?: string;
  cardBrand?: string;
}

/** A method that is ready to pay with. */
export type PaymentChoice = { displayConfig: DisplayConfig } & (
  | { paymentType: 'PAYTM'; data: Partial<SavedWallet> }
  | { paymentType: 'WALLET'; data: { paymentInstrument: string; paymentMethods: 'WALLET' } }
  | { paymentType: 'UPI'; data: { paymentInstrument: string; pkgId?: string; unknown?: boolean } }
  | { paymentType: 'NETBANKING'; data: { paymentInstrument: string; bankName: string } }
  | { paymentType: 'CARD'; data: SavedCard | CardChoice }
  | { paymentType: 'COLLECT'; data: { enteredUPIId: string; selectedVPA: string; toSave?: boolean } }
);

/** The configuration of add cash for this player, ready for the screens. */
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

import { system } from '@/device/system';
import type { CardCheck, OfferPack, SavedCard } from '../records';
import { AMAZON_PAY_TOKEN, PaymentModes, RequestPaylodConstants, WALLETS } from './paymentConstants';

/** Builds three records for each payment method: for the order, for analytics and for the payment SDK. */

/** What the order says about the payment method. */
export interface PayMethodFields {
  /** The kind of payment, such as "UPI" or "CREDIT". */
  paymentMode: string;
  /** The name of the card, app, bank or wallet. */
  paymentInstrument: string;
  mobileOS: string;
  /** Identifies the method, for example by the bank's code or the UPI ID. "CARD" for all cards. */
  subMethod: string;
  isSaved?: boolean;
  toSave?: boolean;
  /** The card can be stored as a token, which replaces its number in later payments. */
  tokenizeSupport?: boolean;
  /** Sent only for the classic wallet. */
  cardBrand?: string;
  /** The player's UPI ID. */
  custVpa?: string;
}

/** The request for an order. The server calculates the benefits itself. */
export interface PayRequest extends PayMethodFields {
  amount: string;
  /** A constant that the server expects. */
  udf: '2';
  /** The payment covers what the player is short of for a game. */
  deltaFlow: boolean;
  /** Always 0. */
  originalDeltaAmt: number;
  /** The amount of such a payment, otherwise 0. */
  changedDeltaAmt: number | string;
  offerId?: string;
  sportType?: string;
  /** Sent only for the GST wallet. */
  addCashDetails?: Partial<OfferPack>;
  /** Sent only for the classic wallet. */
  promoCode?: string;
  codeType?: CouponType;
}

/** The type of a promo code. 1: it has its own offer, 2: it has only a message. */
export type CouponType = 1 | 2;

export interface PayAnalyticsFields {
  /** The kind of method, such as "UPI". `subcategory` is the app, bank, card or wallet. */
  instrument: string;
  subcategory: string | null;
  /** The player pays with a saved card. */
  isPreferred: boolean;
  paytm_insufficient_balance?: 'Y' | 'N';
  securelySave?: boolean;
}

/** Passed only to the payment SDK, as it may contain card details. */
export interface SdkMethodPayload {
  action: string;
  tokenize?: boolean | null;
  saveToLocker?: boolean;
  [field: string]: unknown;
}

export type PaymentRecords = [
  methodFields: PayMethodFields,
  analyticsFields: PayAnalyticsFields,
  sdkPayload: SdkMethodPayload,
];

export type InitiatePayment = (...records: PaymentRecords) => void;

const mobileOS = system;
const { UPI, NETBANKING, WALLET, CARD, PHONE_PE_QC } = RequestPaylodConstants;

const recordsFor = {
  SAVED_CARD: (
    { cardToken, cardIssuer, cardType, tokenizeSupport, cardBrand }: SavedCard,
    cardSecurityCode: string,
  ): PaymentRecords => [
    {
      paymentMode: cardType,
      paymentInstrument: `SAVEDCARD_${cardIssuer}_${cardType}`,
      mobileOS,
      subMethod: 'CARD',
      isSaved: true,
      tokenizeSupport,
      cardBrand,
    },
    { instrument: 'CARD', subcategory: `${cardIssuer} ${cardType}`, isPreferred: true },
    { action: CARD.OP_NAME, cardToken, cardSecurityCode },
  ],

  CARD: (
    { card_type, brand }: Pick<CardCheck, 'card_type' | 'brand'>,
    cardNumber: string,
    expiry: string,
    cardSecurityCode: string,
    toSave: boolean,
    tokenizeSupport: boolean | undefined,
  ): PaymentRecords => {
    const [cardExpMonth, cardExpYear] = expiry.split('/');
    const cardName = [card_type, brand].filter(Boolean).join('_');
    return [
      {
        paymentMode: card_type,
        paymentInstrument: cardName,
        subMethod: 'CARD',
        mobileOS,
        toSave,
        tokenizeSupport,
        cardBrand: brand,
      },
      { instrument: 'CARD', subcategory: cardName, isPreferred: false, securelySave: toSave },
      {
        action: CARD.OP_NAME,
        paymentMethod: brand,
        cardNumber: cardNumber.replace(/\s/g, ''),
        cardExpMonth,
        cardExpYear,
        cardSecurityCode,
        saveToLocker: toSave,
        // Replaced if the player is asked whether to store the card as a token.
        tokenize: null,
      },
    ];
  },

  UPI: (
    { paymentInstrument, pkgId, unknown }: { paymentInstrument: string; pkgId?: string; unknown?: boolean },
    isSaved: boolean,
  ): PaymentRecords => {
    // The order service expects this name for apps that are not in the configuration.
    const app = unknown ? 'GOOGLEPAY' : paymentInstrument;
    return [
      { paymentMode: PaymentModes.UPI, paymentInstrument: app, mobileOS, subMethod: app, isSaved },
      { instrument: 'UPI', subcategory: unknown ? 'UNKNOWN' : paymentInstrument, isPreferred: false },
      {
        action: UPI.OP_NAME,
        paymentMethod: UPI.PAYMENT_METHOD,
        showLoader: false,
        upiSdkPresent: true,
        payWithApp: pkgId,
      },
    ];
  },

  COLLECT: (
    // The parts of a UPI ID, before and after the "@".
    { enteredUPIId, selectedVPA, toSave }: { enteredUPIId: string; selectedVPA: string; toSave?: boolean },
    isSaved: boolean,
  ): PaymentRecords => {
    const custVpa = `${enteredUPIId.toLowerCase()}@${selectedVPA}`;
    return [
      {
        paymentMode: PaymentModes.COLLECT,
        paymentInstrument: `@${selectedVPA}`,
        mobileOS,
        custVpa,
        subMethod: custVpa,
        toSave: Boolean(toSave),
        isSaved,
      },
      { instrument: 'UPI', subcategory: selectedVPA, isPreferred: false },
      { action: UPI.OP_NAME, paymentMethod: UPI.PAYMENT_METHOD, custVpa, upiSdkPresent: false },
    ];
  },

  NETBANKING: (
    bank: { selectedBankName: string; selectedPaymentMethodTile?: string; selectedPaymentMethodDropdown?: string },
    isSaved: boolean,
  ): PaymentRecords => {
    const code = bank.selectedPaymentMethodTile || bank.selectedPaymentMethodDropdown || '';
    const name = bank.selectedBankName;
    return [
      { paymentMode: PaymentModes.NETBANKING, paymentInstrument: name, mobileOS, subMethod: code, isSaved },
      { instrument: 'NETBANKING', subcategory: name, isPreferred: false },
      { action: NETBANKING.OP_NAME, paymentMethod: code },
    ];
  },

  WALLET: (wallet: string, isSaved: boolean): PaymentRecords => [
    { paymentMode: PaymentModes.OTHER_WALLET, paymentInstrument: wallet, mobileOS, subMethod: wallet, isSaved },
    { instrument: 'WALLET', subcategory: wallet, isPreferred: false },
    {
      action: WALLET.OP_NAME,
      paymentMethod: wallet,
      ...(wallet === WALLETS.AMAZONPAY && { sdkPresent: AMAZON_PAY_TOKEN }),
    },
  ],

  PAYTM: ({ token }: { token?: string }, isBalanceLow: boolean, isSaved: boolean): PaymentRecords => [
    {
      paymentMode: PaymentModes.PAYTM_WALLET,
      // INDIRECT: the wallet has to be topped up first.
      paymentInstrument: isBalanceLow ? 'INDIRECT' : 'DIRECT',
      mobileOS,
      subMethod: 'PAYTM',
      isSaved,
    },
    {
      instrument: 'PAYTM',
      subcategory: null,
      isPreferred: false,
      paytm_insufficient_balance: isBalanceLow ? 'Y' : 'N',
    },
    { action: WALLET.OP_NAME, paymentMethod: WALLETS.PAYTM, directWalletToken: token },
  ],

  // "QC" is quick checkout: the PhonePe app on this phone pays directly from its wallet.
  PHONEPE_QC: (isSaved = false): PaymentRecords => [
    {
      paymentMode: PaymentModes.OTHER_WALLET,
      paymentInstrument: 'PHONEPE_QC',
      mobileOS,
      subMethod: 'PHONEPE',
      isSaved,
    },
    { instrument: 'PHONEPE_QC', subcategory: null, isPreferred: false },
    {
      action: PHONE_PE_QC.OP_NAME,
      paymentMethod: PHONE_PE_QC.PAYMENT_METHOD,
      sdkPresent: PHONE_PE_QC.SDK_PRESENT,
    },
  ],
};

type Records = typeof recordsFor;
export type MethodName = keyof Records;
/** What the player has chosen or typed for a payment with this method. */
export type MethodDetails<Method extends MethodName> = Parameters<Records[Method]>;

/** Returns a function that takes the card, bank, app or wallet and starts a payment with that method. */
export function GetJuspayInitiate<Method extends MethodName>(method: Method, initiatePayment: InitiatePayment) {
  const build = recordsFor[method] as (...details: MethodDetails<Method>) => PaymentRecords;
  return (...details: MethodDetails<Method>) => initiatePayment(...build(...details));
}

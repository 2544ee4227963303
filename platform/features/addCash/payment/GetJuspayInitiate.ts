import { system } from '@/device/system';
import type { AddCashDetails, CardCheck, SavedCard } from '../records';
import { AMAZON_PAY_TOKEN, PaymentModes, RequestPaylodConstants, WALLETS } from './paymentConstants';

/** What the order says about the method. */
export interface PayMethodFields {
  paymentMode: string;
  paymentInstrument: string;
  mobileOS: string;
  subMethod: string;
  isSaved?: boolean;
  toSave?: boolean;
  tokenizeSupport?: boolean;
  /** Only the classic order tells it. */
  cardBrand?: string;
  custVpa?: string;
}

/** The order; the server reckons what it brings by itself. */
export interface PayRequest extends PayMethodFields {
  amount: string;
  udf: '2';
  deltaFlow: boolean;
  originalDeltaAmt: number;
  changedDeltaAmt: number | string;
  offerId?: string;
  sportType?: string;
  /** Of the newer add cash. */
  addCashDetails?: Partial<AddCashDetails>;
  /** Of the classic one. */
  promoCode?: string;
  codeType?: CouponType;
}

/** 1: the code has an offer of its own, 2: it has a message alone. */
export type CouponType = 1 | 2;

export interface PayAnalyticsFields {
  instrument: string;
  subcategory: string | null;
  isPreferred: boolean;
  paytm_insufficient_balance?: 'Y' | 'N';
  securelySave?: boolean;
}

/** For the payment SDK alone: it may hold a card. */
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

/** What pays with each method. */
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
        tokenize: null,
      },
    ];
  },

  UPI: (
    { paymentInstrument, pkgId, unknown }: { paymentInstrument: string; pkgId?: string; unknown?: boolean },
    isSaved: boolean,
  ): PaymentRecords => {
    // The order service knows no other name for an app that the configuration does not list.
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

/** What starts a payment with that method, once it is told with which card, bank, app or wallet. */
export function GetJuspayInitiate<Method extends keyof Records>(method: Method, initiatePayment: InitiatePayment) {
  const build = recordsFor[method] as (...details: Parameters<Records[Method]>) => PaymentRecords;
  return (...details: Parameters<Records[Method]>) => initiatePayment(...build(...details));
}

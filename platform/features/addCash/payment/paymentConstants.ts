import { system } from '@/device/system';

// Values that are fixed by the payment configuration, the order service or the payment SDK.

/** The payment modes of an order. */
export const PaymentModes = {
  CREDIT_CARD: 'CREDIT',
  DEBIT_CARD: 'DEBIT',
  NETBANKING: 'NETBANKING',
  PAYTM_WALLET: 'PAYTM',
  OTHER_WALLET: 'WALLET',
  MOBIKWIK: 'MOBIKWIK',
  UPI: 'UPI',
  COLLECT: 'COLLECT',
  /** Not used: orders for this method have the mode `OTHER_WALLET`. */
  PHONE_PE_QC: 'UPI',
} as const;

/** The payment methods in the payment configuration and in the app. */
export const PaymentMethods = {
  /** The Paytm wallet that is linked to the account. Other wallets are `WALLET`. */
  PAYTM: 'PAYTM',
  CARD: 'CARD',
  SAVED_CARD: 'SAVED_CARD',
  WALLET: 'WALLET',
  /** A UPI app on the phone. */
  UPI: 'UPI',
  NETBANKING: 'NETBANKING',
  GOOGLEPAY: 'GOOGLEPAY',
  PHONEPE: 'PHONEPE',
  MOBIKWIK: 'MOBIKWIK',
  AMAZONPAY: 'AMAZONPAY',
  BHIM: 'BHIM',
  /** "Quick checkout" with the PhonePe wallet, on phones with a UPI account. On others, that wallet is a `WALLET`. */
  PHONEPE_QC: 'PHONEPE_QC',
  /** A UPI ID that receives a payment request. */
  COLLECT: 'COLLECT',
  /** The section of previously used methods. */
  SAVED: 'SAVED',
} as const;

export const WALLETS = {
  PAYTM: 'PAYTM',
  PHONEPE: 'PHONEPE',
  MOBIKWIK: 'MOBIKWIK',
  AMAZONPAY: 'AMAZONPAY',
} as const;

/** For requests to the payment SDK: `OP_NAME` is their `action`, `PAYMENT_METHOD` their `paymentMethod`. */
export const RequestPaylodConstants = {
  UPI: { OP_NAME: 'upiTxn', PAYMENT_METHOD: 'UPI' },
  NETBANKING: { OP_NAME: 'nbTxn' },
  WALLET: { OP_NAME: 'walletTxn', PAYMENT_METHOD: WALLETS },
  CARD: { OP_NAME: 'cardTxn' },
  PHONE_PE_QC: {
    OP_NAME: 'walletTxn',
    PAYMENT_METHOD: 'PHONEPE',
    SDK_PRESENT: system === 'android' ? 'ANDROID_PHONEPE' : 'IOS_PHONEPE',
  },
} as const;

/** The `sdkPresent` of requests for Amazon Pay, on iPhones too. */
export const AMAZON_PAY_TOKEN = 'ANDROID_AMAZONPAY_NONTOKENIZED';

/** Error codes for a new card that the payment service refuses. */
export const INVALID_CARD_ERROR_CODE = 1001;
export const INVALID_EXPIRY_DATE_ERROR_CODE = 1002;

export const CVV_LENGTH = 3;

/** The results of a payment that the payment SDK reports. */
export const ECResponse = {
  SUCCESS: 'CHARGED',
  /** The bank is still processing the payment. */
  PENDING: 'PENDING_VBV',
  AUTHENTICATION_FAILED: 'AUTHENTICATION_FAILED',
  AUTHORIZATION_FAILED: 'AUTHORIZATION_FAILED',
  /** The player has not approved the payment. */
  NEW_ORDER: 'NEW',
  DECLINED: 'JUSPAY_DECLINED',
  AUTHORIZING: 'AUTHORIZING',
} as const;

/** The keys under which an order holds the details of its payment method. */
export const PAYMENT_MODE_SHORT = { CARD: 'card', UPI: 'upi', WALLET: 'wallet', NETBANKING: 'nb' } as const;

/** The final statuses of an order. Any other one means that it is still being processed. */
export const PAYMENT_STATUS = { PAID: 'PAID', UNPAID: 'UNPAID' } as const;

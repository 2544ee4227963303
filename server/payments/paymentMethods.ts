import { appName } from './paymentConfig';

export type PaymentType = 'CARD' | 'UPI' | 'COLLECT' | 'NETBANKING' | 'WALLET' | 'PAYTM';

export interface PaymentMethod {
  paymentType: PaymentType;
  /** The app's, bank's or wallet's code, the UPI id, or the card's fingerprint once the payment page has the card. */
  instrument: string;
  /** The name on the receipt. */
  name: string;
  /** The user wants to save this method. */
  isKept: boolean;
}

const UPI_ID = /^[\w.-]{2,50}@[a-z][a-z0-9]{1,20}$/i;
export const isUpiId = (text: string) => UPI_ID.test(text);

/** Reads the method from the fields of the app's order; undefined if they contain none. */
export function methodOf(order: Record<string, unknown>): PaymentMethod | undefined {
  const { paymentMode, subMethod, paymentInstrument, custVpa, toSave, isSaved } = order;
  const instrument = String(subMethod ?? '');
  if (!instrument) return undefined;
  const isKept = toSave === true || isSaved === true;
  if (instrument === 'CARD') return { paymentType: 'CARD', instrument: '', name: '', isKept };
  switch (paymentMode) {
    case 'COLLECT': {
      const upiId = String(custVpa ?? '');
      return isUpiId(upiId) ? { paymentType: 'COLLECT', instrument: upiId, name: upiId, isKept } : undefined;
    }
    case 'UPI':
      return { paymentType: 'UPI', instrument, name: appName(instrument), isKept: true };
    case 'NETBANKING':
      return { paymentType: 'NETBANKING', instrument, name: String(paymentInstrument ?? instrument), isKept: true };
    case 'PAYTM':
      return { paymentType: 'PAYTM', instrument, name: 'Paytm', isKept: true };
    case 'WALLET':
      return { paymentType: 'WALLET', instrument, name: appName(instrument), isKept: true };
    default:
      return undefined;
  }
}

const DETAIL_KEYS: Record<PaymentType, [key: string, field: string]> = {
  CARD: ['card', 'cardIssuer'],
  UPI: ['upi', 'upiId'],
  COLLECT: ['upi', 'upiId'],
  NETBANKING: ['nb', 'bankName'],
  WALLET: ['wallet', 'name'],
  PAYTM: ['wallet', 'name'],
};

/** Returns a single entry, named after the kind of method. */
export function paymentDetail({ paymentType, name }: PaymentMethod) {
  const [key, field] = DETAIL_KEYS[paymentType];
  return { [key]: { [field]: name } };
}

const KEYS: Record<PaymentType, string> = {
  CARD: 'cards',
  PAYTM: 'wallets',
  WALLET: 'wallets',
  UPI: 'upi',
  COLLECT: 'upi',
  NETBANKING: 'netbanking',
};

/** Returns how the app finds the method again; empty values if the user did not want to save it. */
export const methodReference = ({ paymentType, instrument, isKept }: PaymentMethod) =>
  isKept
    ? { key: KEYS[paymentType], paymentType, paymentInstrument: instrument, saved: true }
    : { key: '', paymentType: '', paymentInstrument: '', saved: false };

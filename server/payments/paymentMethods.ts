import { appName } from './paymentConfig';

/** UPI pays in an app on the same phone, COLLECT sends a request to a UPI ID. PAYTM is a linked Paytm wallet. */
export type PaymentType = 'CARD' | 'UPI' | 'COLLECT' | 'NETBANKING' | 'WALLET' | 'PAYTM';

export interface PaymentMethod {
  paymentType: PaymentType;
  /** The code of the payment app, bank or wallet; the UPI ID; or the fingerprint of a saved card, "" for a new one. */
  instrument: string;
  /** The name on the receipt. */
  name: string;
  /** Whether the add-cash screen offers this method again next time. */
  shouldSave: boolean;
}

const UPI_ID = /^[\w.-]{2,50}@[a-z][a-z0-9]{1,20}$/i;
export const isUpiId = (text: string) => UPI_ID.test(text);

/** Returns the payment method that the app's pay request contains, or undefined if it contains no valid one. */
export function methodOf(payRequest: Record<string, unknown>): PaymentMethod | undefined {
  const { paymentMode, subMethod, paymentInstrument, custVpa, toSave, isSaved } = payRequest;
  const instrument = String(subMethod ?? '');
  if (!instrument) return undefined;
  // `toSave`: the player wants to save the method. `isSaved`: they have paid with a saved one.
  const shouldSave = toSave === true || isSaved === true;
  if (instrument === 'CARD') return { paymentType: 'CARD', instrument: '', name: '', shouldSave };
  switch (paymentMode) {
    case 'COLLECT': {
      const upiId = String(custVpa ?? '');
      return isUpiId(upiId) ? { paymentType: 'COLLECT', instrument: upiId, name: upiId, shouldSave } : undefined;
    }
    case 'UPI':
      return { paymentType: 'UPI', instrument, name: appName(instrument), shouldSave: true };
    case 'NETBANKING':
      return { paymentType: 'NETBANKING', instrument, name: String(paymentInstrument ?? instrument), shouldSave: true };
    case 'PAYTM':
      return { paymentType: 'PAYTM', instrument, name: 'Paytm', shouldSave: true };
    case 'WALLET':
      return { paymentType: 'WALLET', instrument, name: appName(instrument), shouldSave: true };
    default:
      return undefined;
  }
}

const RECEIPT_FIELDS: Record<PaymentType, [record: string, field: string]> = {
  CARD: ['card', 'cardIssuer'],
  UPI: ['upi', 'upiId'],
  COLLECT: ['upi', 'upiId'],
  NETBANKING: ['nb', 'bankName'],
  WALLET: ['wallet', 'name'],
  PAYTM: ['wallet', 'name'],
};

/** Returns the method as a receipt contains it, such as {upi: {upiId: 'name@bank'}}. */
export function paymentDetail({ paymentType, name }: PaymentMethod) {
  const [record, field] = RECEIPT_FIELDS[paymentType];
  return { [record]: { [field]: name } };
}

const SAVED_METHOD_LISTS: Record<PaymentType, string> = {
  CARD: 'cards',
  PAYTM: 'wallets',
  WALLET: 'wallets',
  UPI: 'upi',
  COLLECT: 'upi',
  NETBANKING: 'netbanking',
};

/** Returns a reference with which the app finds the saved method; all values are empty if it was not saved. */
export const methodReference = ({ paymentType, instrument, shouldSave }: PaymentMethod) =>
  shouldSave
    ? { key: SAVED_METHOD_LISTS[paymentType], paymentType, paymentInstrument: instrument, saved: true }
    : { key: '', paymentType: '', paymentInstrument: '', saved: false };

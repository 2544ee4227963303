import type { PaymentConfig } from '@/platform/core/remoteConfig/configRecords';
import { textsOf } from '@/platform/i18n/languagesJson';
import { CVV_LENGTH, INVALID_EXPIRY_DATE_ERROR_CODE } from '../payment/paymentConstants';
import type { CardCheck, PaymentFlow } from '../records';

/** The card's details as formatted in the fields. */
export interface CardForm {
  cardNumber: string;
  /** "07/29" */
  expiry: string;
  cvv: string;
}
export type CardErrors = Partial<CardForm>;

export const CARD_MASKS: CardForm = { cardNumber: '9999 9999 9999 9999 999', expiry: '99/99', cvv: '9999' };

const text = textsOf('addCash');

/** Returns the bank, if its cards are not accepted. The first digits identify it. */
export const unsupportedBank = (cardNumber: string, bins: PaymentConfig['unsupportedCardBins'] = []) =>
  bins.find(({ bin }) => cardNumber.replaceAll(' ', '').startsWith(bin))?.bank;

export const unsupportedError = (bank: string | undefined) =>
  bank && `We do not support ${bank} card currently, please try with another card`;

/** The classic add cash lets the payment service check the length. */
export function cvvError(cvv: string, flow: PaymentFlow) {
  const isCvv = /^\d+$/.test(cvv) && (flow === 'classic' || cvv.length === CVV_LENGTH);
  return isCvv ? undefined : text('invalidCVV');
}

/** Returns the errors that can be found without a request. The payment service checks the rest. */
export function cardErrors(
  { cardNumber, expiry, cvv }: CardForm,
  flow: PaymentFlow,
  bannedCards?: PaymentConfig['unsupportedCardBins'],
): CardErrors {
  const [month, year, ...more] = expiry.split('/');
  // The newer add cash shows this error while the player types, but lets the payment service decide.
  const refusedBank = flow === 'classic' ? unsupportedBank(cardNumber, bannedCards) : undefined;
  const isExpiry = year !== undefined && more.length === 0 && Number(month) >= 1 && Number(month) <= 12;
  return {
    cardNumber: cardNumber ? unsupportedError(refusedBank) : text('cardNumberErrorMsg'),
    expiry: isExpiry ? undefined : text('expiryErrorMsg'),
    cvv: cvvError(cvv, flow),
  };
}

/** Assigns a refusal of the payment service to the field it is about. */
export const refusalErrors = (errorCode: CardCheck['errorCode'], refusal: string): CardErrors =>
  Number(errorCode) === INVALID_EXPIRY_DATE_ERROR_CODE ? { expiry: text('expiryErrorMsg') } : { cardNumber: refusal };

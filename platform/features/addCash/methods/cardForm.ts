import type { PaymentConfig } from '@/platform/core/remoteConfig/configRecords';
import { textsOf } from '@/platform/i18n/languagesJson';
import { CVV_LENGTH, INVALID_EXPIRY_DATE_ERROR_CODE } from '../payment/paymentConstants';
import type { CardCheck, PaymentFlow } from '../records';

/** The form for a new card, with its fields formatted as on the screen. */
export interface CardForm {
  cardNumber: string;
  /** "07/29" */
  expiry: string;
  cvv: string;
}
/** The message under each field that is wrong. */
export type CardErrors = Partial<CardForm>;

/** How `maskText` formats each field: a 9 stands for any digit. */
export const CARD_MASKS: CardForm = { cardNumber: '9999 9999 9999 9999 999', expiry: '99/99', cvv: '9999' };

const text = textsOf('addCash');

/** Returns the card's bank if its cards are not accepted. A `bin` is the first digits of a bank's card numbers. */
export const findUnsupportedBank = (cardNumber: string, bannedCards: PaymentConfig['unsupportedCardBins'] = []) =>
  bannedCards.find(({ bin }) => cardNumber.replaceAll(' ', '').startsWith(bin))?.bank;

export const unsupportedBankError = (bank: string | undefined) =>
  bank && `We do not support ${bank} card currently, please try with another card`;

/** Checks the security code. Only with the GST wallet must it have exactly three digits. */
export function cvvError(cvv: string, flow: PaymentFlow) {
  const isValid = /^\d+$/.test(cvv) && (flow === 'classic' || cvv.length === CVV_LENGTH);
  return isValid ? undefined : text('invalidCVV');
}

/** Returns the errors that can be found without a request. The payment service checks the rest. */
export function findCardErrors(
  { cardNumber, expiry, cvv }: CardForm,
  flow: PaymentFlow,
  bannedCards?: PaymentConfig['unsupportedCardBins'],
): CardErrors {
  const [month, year, ...rest] = expiry.split('/');
  // With the GST wallet, the player sees this error while typing, but may still submit: the payment service decides.
  const rejectedBank = flow === 'classic' ? findUnsupportedBank(cardNumber, bannedCards) : undefined;
  const isExpiryValid = year !== undefined && rest.length === 0 && Number(month) >= 1 && Number(month) <= 12;
  return {
    cardNumber: cardNumber ? unsupportedBankError(rejectedBank) : text('cardNumberErrorMsg'),
    expiry: isExpiryValid ? undefined : text('expiryErrorMsg'),
    cvv: cvvError(cvv, flow),
  };
}

/** Shows why the payment service refused a card, under the field that the reason is about. */
export const errorsForRefusal = (errorCode: CardCheck['errorCode'], refusal: string): CardErrors =>
  Number(errorCode) === INVALID_EXPIRY_DATE_ERROR_CODE ? { expiry: text('expiryErrorMsg') } : { cardNumber: refusal };

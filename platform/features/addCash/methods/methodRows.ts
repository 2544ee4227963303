import type { MethodRow, MethodSection } from '../setup/getAvailablePaymentMethods';
import type { MethodPick } from '../stepProps';

/** Returns a saved card's fingerprint, a saved UPI ID, or a method such as "GOOGLEPAY". */
const instrumentOf = ({ paymentInstrument, paymentMethod = '' }: MethodRow) => paymentInstrument || paymentMethod;

/** Identifies a row within its section. Includes the type, because PhonePe's UPI app and wallet have the same code. */
export const rowKeyOf = (row: MethodRow) => `${row.paymentType}${instrumentOf(row)}`;

/** A section without methods is listed only if it has a message that explains why. */
export const isSectionShown = (section?: MethodSection) =>
  Boolean(section && (section.options.length > 0 || section.msg));

/** Returns the data that start a payment with a row's method; undefined if the player has to type a UPI ID first. */
export function methodPickOf(row: MethodRow): MethodPick | undefined {
  const { paymentMethod, paymentInstrument, paymentType = '', isSaved = false } = row;
  // A "COLLECT" row stands for a saved UPI ID, or for any other that the player types.
  if (paymentMethod !== 'COLLECT') {
    return { paymentType, paymentInstrument: instrumentOf(row), saved: isSaved };
  }
  return paymentInstrument ? { key: 'upi', paymentType: 'COLLECT', paymentInstrument, saved: isSaved } : undefined;
}

/** For example "State Bank of India CREDIT Card". */
export const cardTitle = ({ cardIssuer, cardType }: MethodRow) =>
  [cardIssuer, cardType, 'Card'].filter(Boolean).join(' ');

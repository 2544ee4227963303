import type { MethodRow, MethodSection } from '../setup/getAvailablePaymentMethods';
import type { MethodPick } from '../stepProps';

/** Identifies a row within its section: the saved instrument, or else the method. */
export const instrumentOf = ({ paymentInstrument, paymentMethod = '' }: MethodRow) =>
  paymentInstrument || paymentMethod;

/** A section without methods is listed only if it has a message that explains why. */
export const isListed = (section?: MethodSection) => Boolean(section && (section.options.length > 0 || section.msg));

/** Returns what a row pays with; undefined if the player has to type a UPI ID first. */
export function pickOf(row: MethodRow): MethodPick | undefined {
  const { paymentMethod, paymentInstrument, paymentType = '', isSaved = false } = row;
  if (paymentMethod !== 'COLLECT') {
    return { key: '', paymentType, paymentInstrument: instrumentOf(row), saved: isSaved };
  }
  return paymentInstrument ? { key: 'upi', paymentType: 'COLLECT', paymentInstrument, saved: isSaved } : undefined;
}

/** For example "State Bank of India CREDIT Card". */
export const cardTitle = ({ cardIssuer, cardType }: MethodRow) =>
  [cardIssuer, cardType, 'Card'].filter(Boolean).join(' ');

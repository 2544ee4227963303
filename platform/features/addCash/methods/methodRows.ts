import type { MethodRow, MethodSection } from '../setup/getAvailablePaymentMethods';
import type { MethodPick } from '../stepProps';

/** What tells a row from the others of its section: what was saved, else the method. */
export const instrumentOf = ({ paymentInstrument, paymentMethod = '' }: MethodRow) =>
  paymentInstrument || paymentMethod;

/** A mode that is down is there only with a word on why. */
export const isListed = (section?: MethodSection) => Boolean(section && (section.options.length > 0 || section.msg));

/** What a row pays with; nothing while a UPI ID has to be typed first. */
export function pickOf(row: MethodRow): MethodPick | undefined {
  const { paymentMethod, paymentInstrument, paymentType = '', isSaved = false } = row;
  if (paymentMethod !== 'COLLECT') {
    return { key: '', paymentType, paymentInstrument: instrumentOf(row), saved: isSaved };
  }
  return paymentInstrument ? { key: 'upi', paymentType: 'COLLECT', paymentInstrument, saved: isSaved } : undefined;
}

/** "State Bank of India CREDIT Card" */
export const cardTitle = ({ cardIssuer, cardType }: MethodRow) =>
  [cardIssuer, cardType, 'Card'].filter(Boolean).join(' ');

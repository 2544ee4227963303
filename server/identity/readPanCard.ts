import type { SentFile } from '../http/readForm';
import { HOLDER_NAME } from './documents';
import { panNumberOf } from './identity';

/** The app's numbers for what is special about a card. */
const REASON_CODE = { minor: 4407, business: 4408 };
/** The app asks for another picture. */
const UNUSABLE = { success: true, isErrorPage: true };

export interface PanReading {
  name?: string;
  /** YYYY-MM-DD */
  dob?: string;
  documentNumber?: string;
}

/** Returns the details on a PAN card. This server cannot read images, so words in the file name decide them. */
export function readPanCard(file: SentFile | undefined, userId: number, thisYear: number) {
  const has = (word: string) => file?.name.toLowerCase().includes(word);
  const allDetails: PanReading = { name: HOLDER_NAME, dob: '1990-01-31', documentNumber: panNumberOf(userId) };
  const succeed = (data: PanReading, rest: object = {}) => ({ success: true, extractSuccess: true, data, ...rest });
  if (!file?.type)
    return { success: false, remark: 'This is neither a picture nor a PDF file. Please choose another.' };
  if (has('fail')) return { success: false, remark: 'We could not read your PAN card. Please try again.' };
  if (has('blur')) return { ...UNUSABLE, message: 'The picture is blurred. Hold your phone still and try again.' };
  if (has('cut'))
    return { ...UNUSABLE, message: 'A part of the card is missing. Keep all four corners in the picture.' };
  if (has('part')) return succeed({ name: HOLDER_NAME }, { extractSuccess: false });
  if (has('minor')) return succeed({ ...allDetails, dob: `${thisYear - 12}-01-31` }, { reasonCode: REASON_CODE.minor });
  if (has('business')) return succeed(allDetails, { reasonCode: REASON_CODE.business });
  return succeed(allDetails);
}

import type { SentFile } from '../http/readForm';
import { panNumberOf } from './identity';

const MINOR = 4407;
const BUSINESS = 4408;
const HOLDER = 'Asha Rao';
const UNUSABLE = { success: true, isErrorPage: true };

export interface PanReading {
  name?: string;
  dob?: string;
  documentNumber?: string;
}

/** Returns the details of a PAN card. This server cannot read images, so the file name decides what is on the card. */
export function readPanCard(file: SentFile | undefined, userId: number, thisYear: number) {
  const has = (word: string) => file?.name.toLowerCase().includes(word);
  const allDetails: PanReading = { name: HOLDER, dob: '1990-01-31', documentNumber: panNumberOf(userId) };
  const read = (data: PanReading, rest: object = {}) => ({ success: true, extractSuccess: true, data, ...rest });
  if (!file?.type)
    return { success: false, remark: 'This is neither a picture nor a PDF file. Please choose another.' };
  if (has('fail')) return { success: false, remark: 'We could not read your PAN card. Please try again.' };
  if (has('blur')) return { ...UNUSABLE, message: 'The picture is blurred. Hold your phone still and try again.' };
  if (has('cut'))
    return { ...UNUSABLE, message: 'A part of the card is missing. Keep all four corners in the picture.' };
  if (has('part')) return read({ name: HOLDER }, { extractSuccess: false });
  if (has('minor')) return read({ ...allDetails, dob: `${thisYear - 12}-01-31` }, { reasonCode: MINOR });
  if (has('business')) return read(allDetails, { reasonCode: BUSINESS });
  return read(allDetails);
}

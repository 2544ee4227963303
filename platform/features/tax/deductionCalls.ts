import { acceptedBody, get, payloadOf, type ServerEnvelope } from '@/platform/core/http/ApiCall';
import { platformState } from '@/platform/core/store/platformState';
import { baseUrl } from '@/platform/core/utils/urls';
import { type ValidFields, validFields, validInPlace } from '@/platform/core/utils/validFields';
import { validRecords } from '@/platform/core/utils/validRecords';

/** The records are models for `validFields`: their values are samples of the right type. Amounts are in rupees. */

/** How the server calculates the tax on a withdrawal, or that of the current year. */
const BREAKDOWN = {
  /** Withdrawn in the year, including this withdrawal. */
  wrt: 0,
  /** Deposited in the year, including the balance at its start. */
  art: 0,
  /** The balance at the start of the year. */
  st_year_blnc: 0,
  /** Net winnings: `wrt` minus `art`. */
  nw: 0,
  /** The calendar years in which the financial year starts and ends. */
  fin_year: { from: 0, to: 0 },
  /** The tax on the net winnings. */
  tds_nw: 0,
  /** The part of `tds_nw` that was deducted earlier in the year. */
  tds_deducted: 0,
  /** Whether there are net winnings to be taxed. */
  is_nw_tds: true,
  /** What remains to be deducted now. */
  tds_final: 0,
};
export type TaxBreakdownRecord = ValidFields<typeof BREAKDOWN>;

/** Missing amounts will be shown as 0, but an empty record is invalid: it would look as if no tax were due. */
function parseRecord<T extends object>(model: T, value: unknown): ValidFields<T> | undefined {
  const record = validFields(model, value);
  return record && Object.keys(record).length > 0 ? record : undefined;
}

export const parseBreakdown = (value: unknown): TaxBreakdownRecord | undefined => parseRecord(BREAKDOWN, value);

async function fetchBreakdown(path: string) {
  return parseBreakdown(
    acceptedBody(await get<ServerEnvelope>({ url: `${baseUrl()}bfm/tds/${path}`, onlyReads: true }))?.data,
  );
}
/** Loads the calculation for a withdrawal. */
export const fetchTaxCalculation = (transactionId: number | string) =>
  fetchBreakdown(`info/${encodeURIComponent(transactionId)}`);
/** Loads the calculation for the current year. */
export const fetchCurrentTax = () => fetchBreakdown('user/current');

const DEDUCTION = {
  /** When the tax was deducted. */
  dtEp: '',
  /** The description. */
  dsc: '',
  /** The transaction number that the list shows. */
  tx: '',
  amt: 0,
  /** Whether the player got the money back. */
  cdt: true,
  /** The id with which `fetchTdsTransactionDetails` loads the details. They show it as the transaction's id. */
  tId: '',
};
export type TdsEntry = ValidFields<typeof DEDUCTION>;

/** Returns `count` deductions from `start` on, newest first. Invalid records keep their position as undefined. */
export async function fetchTdsTransactions(start: number, count = 10): Promise<(TdsEntry | undefined)[] | undefined> {
  const reply = await get<ServerEnvelope<{ data?: unknown }>>({
    url: `${baseUrl()}bfm/tds/all-txns?start=${start}&count=${count}`,
    onlyReads: true,
  });
  const body = acceptedBody(reply);
  return body && validInPlace(DEDUCTION, body.data?.data ?? []);
}

const DEDUCTION_DETAILS = {
  ...BREAKDOWN,
  /** 1: on a withdrawal, 2: on money that is refunded to the account that it came from, 3: at the end of the year. */
  tds_type: 0,
  /** 1: pending, 2: done, 3: returned to the player, because the withdrawal failed or was cancelled. */
  tds_status: 0,
  created_at: '',
  updated_at: '',
  /** The amount that the player asked to withdraw. */
  w_amnt_rqst: 0,
  /** The amount that reaches the bank. */
  w_amnt_crdt: 0,
};
export type TdsTransaction = ValidFields<typeof DEDUCTION_DETAILS>;

export async function fetchTdsTransactionDetails(tId: string): Promise<TdsTransaction | undefined> {
  const reply = await get<ServerEnvelope>({ url: `${baseUrl()}bfm/tds/${encodeURIComponent(tId)}`, onlyReads: true });
  return parseRecord(DEDUCTION_DETAILS, acceptedBody(reply)?.data);
}

export interface CertificateYear {
  /** The calendar year in which the financial year starts. */
  year: number;
  /** Whether each quarter has a certificate. */
  quarters: boolean[];
}

/** Returns the years with the latest one first. */
export async function fetchTdsCertificates(): Promise<CertificateYear[] | undefined> {
  const reply = await get<ServerEnvelope<unknown>>({
    url: `${baseUrl()}bfm/tds/calender-availability`,
    onlyReads: true,
  });
  const data = payloadOf(reply);
  if (!Array.isArray(data)) return undefined;
  return validRecords(data).flatMap((entry: { year?: unknown; quarters?: unknown }) => {
    const nameInErrorReports = 'year';
    const year = validFields(0, entry.year, nameInErrorReports);
    const quarters = validInPlace(true, entry.quarters) ?? [];
    return year ? [{ year, quarters: quarters.map(Boolean) }] : [];
  });
}

/** Returns the URL of a certificate. Loads nothing, despite its name. `year` is "2023-24", and `quarter` is 1 to 4. */
export const fetchTdsCertificateUrl = (year: string, quarter: number) =>
  `${baseUrl()}bfm/tds/certificate/download?userId=${platformState().authStore.userId}&year=FY-${year}&quarter=q${quarter}`;

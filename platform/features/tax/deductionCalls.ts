import { acceptedBody, get, payloadOf, type ServerEnvelope } from '@/platform/core/http/ApiCall';
import { platformState } from '@/platform/core/store/platformState';
import { baseUrl } from '@/platform/core/utils/urls';
import { type ValidFields, validFields, validInPlace } from '@/platform/core/utils/validFields';
import { validRecords } from '@/platform/core/utils/validRecords';

/** How the tax is calculated, in rupees. All values come from the server. */
const BREAKDOWN = {
  /** Withdrawn in the year, including this withdrawal. */
  wrt: 0,
  /** Deposited in the year, and the balance at its start. */
  art: 0,
  st_year_blnc: 0,
  nw: 0,
  fin_year: { from: 0, to: 0 },
  tds_nw: 0,
  tds_deducted: 0,
  is_nw_tds: true,
  tds_final: 0,
};
export type TaxBreakdownRecord = ValidFields<typeof BREAKDOWN>;

/** Missing amounts count as 0, but an empty record is invalid: it would look as if no tax were due. */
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
/** The calculation for a withdrawal. */
export const fetchTaxCalculation = (transactionId: number | string) =>
  fetchBreakdown(`info/${encodeURIComponent(transactionId)}`);
/** The calculation for the current year. */
export const fetchCurrentTax = () => fetchBreakdown('user/current');

const ENTRY = { dtEp: '', dsc: '', tx: '', amt: 0, cdt: true, tId: '' };
export type TdsEntry = ValidFields<typeof ENTRY>;

/** Returns `count` deductions from `start` on, newest first. Invalid records keep their position as undefined. */
export async function fetchTdsTransactions(start: number, count = 10): Promise<(TdsEntry | undefined)[] | undefined> {
  const reply = await get<ServerEnvelope<{ data?: unknown }>>({
    url: `${baseUrl()}bfm/tds/all-txns?start=${start}&count=${count}`,
    onlyReads: true,
  });
  const body = acceptedBody(reply);
  return body && validInPlace(ENTRY, body.data?.data ?? []);
}

const DETAILS = {
  ...BREAKDOWN,
  tds_type: 0,
  tds_status: 0,
  created_at: '',
  updated_at: '',
  w_amnt_rqst: 0,
  w_amnt_crdt: 0,
};
export type TdsTransaction = ValidFields<typeof DETAILS>;

export async function fetchTdsTransactionDetails(tId: string): Promise<TdsTransaction | undefined> {
  const reply = await get<ServerEnvelope>({ url: `${baseUrl()}bfm/tds/${encodeURIComponent(tId)}`, onlyReads: true });
  return parseRecord(DETAILS, acceptedBody(reply)?.data);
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
    const year = validFields(0, entry.year, 'year');
    const quarters = validInPlace(true, entry.quarters) ?? [];
    return year ? [{ year, quarters: quarters.map(Boolean) }] : [];
  });
}

/** `year` is written as "2023-24", and `quarter` starts at 1. */
export const fetchTdsCertificateUrl = (year: string, quarter: number) =>
  `${baseUrl()}bfm/tds/certificate/download?userId=${platformState().authStore.userId}&year=FY-${year}&quarter=q${quarter}`;

import { acceptedBody, get, payloadOf, type ServerEnvelope } from '@/platform/core/http/ApiCall';
import { platformState } from '@/platform/core/store/platformState';
import { type Fitted, fitted, fittedInPlace } from '@/platform/core/utils/fitted';
import { recordsIn } from '@/platform/core/utils/recordsIn';
import { baseUrl } from '@/platform/core/utils/urls';

/** How the tax comes about, in rupees; the server has reckoned it all. */
const BREAKDOWN = {
  /** Taken out in the year, this withdrawal included. */
  wrt: 0,
  /** Paid in, and there at the beginning of the year. */
  art: 0,
  st_year_blnc: 0,
  nw: 0,
  fin_year: { from: 0, to: 0 },
  tds_nw: 0,
  tds_deducted: 0,
  is_nw_tds: true,
  tds_final: 0,
};
export type TaxBreakdownRecord = Fitted<typeof BREAKDOWN>;

/** An amount that a record lacks is 0, but an empty record would read as a tax of nothing. */
function toldIn<T extends object>(model: T, given: unknown): Fitted<T> | undefined {
  const record = fitted(model, given);
  return record && Object.keys(record).length > 0 ? record : undefined;
}

export const breakdownIn = (given: unknown): TaxBreakdownRecord | undefined => toldIn(BREAKDOWN, given);

async function fetchBreakdown(path: string) {
  return breakdownIn(
    acceptedBody(await get<ServerEnvelope>({ url: `${baseUrl()}bfm/tds/${path}`, onlyReads: true }))?.data,
  );
}
/** Of a withdrawal. */
export const fetchTaxCalculation = (transactionId: number | string) =>
  fetchBreakdown(`info/${encodeURIComponent(transactionId)}`);
/** Of the running year. */
export const fetchCurrentTax = () => fetchBreakdown('user/current');

const ENTRY = { dtEp: '', dsc: '', tx: '', amt: 0, cdt: true, tId: '' };
export type TdsEntry = Fitted<typeof ENTRY>;

/** Ten deductions, newest first, from the given one on. What is no record keeps its place. */
export async function fetchTdsTransactions(start: number, count = 10): Promise<(TdsEntry | undefined)[] | undefined> {
  const reply = await get<ServerEnvelope<{ data?: unknown }>>({
    url: `${baseUrl()}bfm/tds/all-txns?start=${start}&count=${count}`,
    onlyReads: true,
  });
  const body = acceptedBody(reply);
  return body && fittedInPlace(ENTRY, body.data?.data ?? []);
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
export type TdsTransaction = Fitted<typeof DETAILS>;

export async function fetchTdsTransactionDetails(tId: string): Promise<TdsTransaction | undefined> {
  const reply = await get<ServerEnvelope>({ url: `${baseUrl()}bfm/tds/${encodeURIComponent(tId)}`, onlyReads: true });
  return toldIn(DETAILS, acceptedBody(reply)?.data);
}

export interface CertificateYear {
  /** In which it begins. */
  year: number;
  /** Which quarters have one. */
  quarters: boolean[];
}

/** The latest year first. */
export async function fetchTdsCertificates(): Promise<CertificateYear[] | undefined> {
  const reply = await get<ServerEnvelope<unknown>>({
    url: `${baseUrl()}bfm/tds/calender-availability`,
    onlyReads: true,
  });
  const data = payloadOf(reply);
  if (!Array.isArray(data)) return undefined;
  return recordsIn(data).flatMap((entry: { year?: unknown; quarters?: unknown }) => {
    const year = fitted(0, entry.year, 'year');
    const quarters = fittedInPlace(true, entry.quarters) ?? [];
    return year ? [{ year, quarters: quarters.map(Boolean) }] : [];
  });
}

/** `year`: "2023-24"; `quarter` from 1. */
export const fetchTdsCertificateUrl = (year: string, quarter: number) =>
  `${baseUrl()}bfm/tds/certificate/download?userId=${platformState().authStore.userId}&year=FY-${year}&quarter=q${quarter}`;

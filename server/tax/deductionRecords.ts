import { formatRupees } from '../http/pdf';
import type { Identity } from '../identity/identity';
import { dayOf, financialYearOf } from '../indianTime';
import { rupees } from '../ledger/ledger';
import { taxRecord } from '../withdrawals/withdrawalReplies';
import { isRefunded } from '../withdrawals/withdrawals';
import type { World } from '../world';
import { type Deduction, deductionTitle } from './tds';

/** The app's numbers for the kinds and states of a deduction. */
const TYPES = { withdrawal: 1, yearEnd: 3 };
const STATUSES = { pending: 1, done: 2, returned: 3 };
const QUARTERS = 4;

/** Returns one row of the app's list of deductions. `cdt` says whether the user got the money back. */
export const deductionRecord = (deduction: Deduction) => ({
  dtEp: deduction.at,
  dsc: deductionTitle(deduction),
  tx: deduction.id,
  amt: rupees(deduction.paise),
  cdt: deduction.status === 'returned',
  tId: deduction.id,
});

/** Returns a deduction with the figures that it was calculated from. */
export function deductionDetails({ withdrawals, taxes }: World, userId: number, deduction: Deduction) {
  const withdrawal = withdrawals.of(userId).find(({ quote }) => quote.id === deduction.id);
  return {
    ...(withdrawal ? taxRecord(withdrawal.quote) : taxes.yearEndRecord(deduction)),
    ...(withdrawal && isRefunded(withdrawal) && { w_amnt_crdt: 0 }),
    tds_type: TYPES[deduction.kind],
    tds_status: STATUSES[deduction.status],
    created_at: deduction.at,
    updated_at: deduction.status === 'pending' ? undefined : deduction.updatedAt,
  };
}

/** Returns the quarter of the financial year, from 0 for April to June up to 3 for January to March. */
function quarterOf(time: number) {
  const month = Number(dayOf(time).slice(5, 7));
  const monthsSinceApril = (month + 8) % 12;
  return Math.floor(monthsSinceApril / 3);
}

/** Returns what was deducted in a quarter (0 to 3) and not returned. `year` is the one in which the tax year starts. */
export const deductionsIn = (deductions: Deduction[], year: number, quarter: number) =>
  deductions.filter(
    ({ at, status }) => status !== 'returned' && financialYearOf(at).from === year && quarterOf(at) === quarter,
  );

/** Returns the tax years since the first deduction, newest first, and whether each quarter has a certificate. */
export function certificateYears(deductions: Deduction[], now: number) {
  const latest = financialYearOf(now).from;
  const first = Math.min(latest, ...deductions.map(({ at }) => financialYearOf(at).from));
  return Array.from({ length: latest - first + 1 }, (_, yearsAgo) => latest - yearsAgo).map((year) => ({
    year,
    quarters: Array.from({ length: QUARTERS }, (_, quarter) => deductionsIn(deductions, year, quarter).length > 0),
  }));
}

export const certificateLines = (
  { name, panNumber }: ReturnType<Identity['legalNameOf']>,
  deductions: Deduction[],
  year: string,
  quarter: string,
) => ({
  title: 'TDS certificate',
  rows: [
    ['Issued by', 'Torvex (local test server, no real certificate)'],
    ['Player', name],
    ...(panNumber ? [['PAN', panNumber]] : []),
    ['Financial year', year],
    ['Quarter', quarter.toUpperCase()],
    ...deductions.map(({ at, paise }) => [dayOf(at), formatRupees(paise)]),
    ['Total', formatRupees(deductions.reduce((sum, { paise }) => sum + paise, 0))],
  ] as [string, string][],
});

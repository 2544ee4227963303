import type { financialYearOf } from '../indianTime';
import { rupees } from '../ledger/ledger';
import { YEAR_END_TDS } from '../ledger/reasons';

/** Texts and drawn pages name it too: `git grep 30%`. */
const TDS_SHARE = 0.3;

/** What a user has moved in a financial year, in paise. */
export interface TaxYear {
  year: ReturnType<typeof financialYearOf>;
  withdrawn: number;
  deposited: number;
  startBalance: number;
  deducted: number;
}

/** Tax that was taken, on a withdrawal or on the balance at the end of the year. */
export interface Deduction {
  id: number;
  kind: 'withdrawal' | 'yearEnd';
  status: 'pending' | 'done' | 'returned';
  paise: number;
  at: number;
  updatedAt: number;
}

/** What every list calls it. */
export function deductionTitle({ kind, status }: Deduction): string {
  if (status === 'returned') return 'TDS returned';
  return kind === 'yearEnd' ? YEAR_END_TDS : 'TDS on withdrawal';
}

/** The tax on what is taken out beyond what was put in. All in paise. */
export function tdsOn(requested: number, { withdrawn, deposited, startBalance, deducted }: TaxYear) {
  const withdrawals = withdrawn + requested;
  const deposits = deposited + startBalance;
  // Below 0 for who has put in more; only winnings are taxed.
  const netWinnings = withdrawals - deposits;
  const tdsOfYear = Math.round(Math.max(0, netWinnings) * TDS_SHARE);
  const tds = Math.min(requested, Math.max(0, tdsOfYear - deducted));
  return { withdrawals, deposits, netWinnings, tdsOfYear, tds };
}

/** How the tax on a withdrawal comes about, in rupees. */
export function breakdownOf(year: TaxYear, requested: number) {
  const { withdrawals, deposits, netWinnings, tdsOfYear, tds } = tdsOn(requested, year);
  return {
    wrt: rupees(withdrawals),
    art: rupees(deposits),
    st_year_blnc: rupees(year.startBalance),
    nw: rupees(netWinnings),
    fin_year: { from: year.year.from, to: year.year.to },
    tds_nw: rupees(tdsOfYear),
    tds_deducted: rupees(year.deducted),
    is_nw_tds: netWinnings > 0,
    tds_final: rupees(tds),
  };
}

/** The most that can be taken out now without any tax. */
export const taxFree = ({ withdrawn, deposited, startBalance, deducted }: TaxYear) =>
  Math.max(0, deposited + startBalance + Math.floor(deducted / TDS_SHARE) - withdrawn);

/** The tax at the end of the year, when the whole balance counts as if it were taken out. All in paise. */
export function yearEnd({ withdrawn, deposited, startBalance, deducted }: TaxYear, balance: number) {
  const netWinnings = withdrawn + balance - deposited - startBalance;
  const liability = Math.round(Math.max(0, netWinnings) * TDS_SHARE);
  return { netWinnings, liability, due: Math.max(0, liability - deducted), refund: Math.max(0, deducted - liability) };
}

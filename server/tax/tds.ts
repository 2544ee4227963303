import type { financialYearOf } from '../indianTime';
import { rupees } from '../ledger/ledger';
import { YEAR_END_TDS } from '../ledger/reasons';

// TDS is due on the net winnings of a financial year: what the user has withdrawn, minus what they have deposited and
// what their balance was at the start of the year. Each withdrawal pays what is due by then and was not deducted
// before. At the end of the year, the remaining balance is taxed as if it were withdrawn.

/** Texts and drawn pages contain this number too: `git grep 30%`. */
const TDS_SHARE = 0.3;

/** The money a user has moved in a financial year, in paise. */
export interface TaxYear {
  year: ReturnType<typeof financialYearOf>;
  withdrawn: number;
  deposited: number;
  startBalance: number;
  deducted: number;
}

/** Tax that was deducted, from a withdrawal or from the balance at the end of the year. */
export interface Deduction {
  id: number;
  kind: 'withdrawal' | 'yearEnd';
  status: 'pending' | 'done' | 'returned';
  paise: number;
  at: number;
  updatedAt: number;
}

/** Returns the deduction's title, the same in every list. */
export function deductionTitle({ kind, status }: Deduction): string {
  if (status === 'returned') return 'TDS returned';
  return kind === 'yearEnd' ? YEAR_END_TDS : 'TDS on withdrawal';
}

/** Returns the tax on a withdrawal (`tds`), and the figures of the year that it results from. All amounts in paise. */
export function tdsOn(requested: number, { withdrawn, deposited, startBalance, deducted }: TaxYear) {
  const withdrawals = withdrawn + requested;
  const deposits = deposited + startBalance;
  // Negative for a user who has deposited more than they withdrew. Only winnings are taxed.
  const netWinnings = withdrawals - deposits;
  const tdsOfYear = Math.round(Math.max(0, netWinnings) * TDS_SHARE);
  const tds = Math.min(requested, Math.max(0, tdsOfYear - deducted));
  return { withdrawals, deposits, netWinnings, tdsOfYear, tds };
}

/** Returns how the tax on a withdrawal is calculated, in rupees. */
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

/** Returns the largest amount that can be withdrawn now without tax. */
export const taxFree = ({ withdrawn, deposited, startBalance, deducted }: TaxYear) =>
  // Winnings that were taxed already (`deducted / TDS_SHARE`) don't use up the tax-free amount.
  Math.max(0, deposited + startBalance + Math.floor(deducted / TDS_SHARE) - withdrawn);

/** Returns the tax at the end of the year, in paise: in total (`liability`), and what is not deducted yet (`due`). */
export function yearEndTax({ withdrawn, deposited, startBalance, deducted }: TaxYear, balance: number) {
  const netWinnings = withdrawn + balance - deposited - startBalance;
  const liability = Math.round(Math.max(0, netWinnings) * TDS_SHARE);
  return { netWinnings, liability, due: Math.max(0, liability - deducted) };
}

import { type Ledger, rupees } from '../ledger/ledger';
import { DISCOUNT_CREDITS, YEAR_END_TDS } from '../ledger/reasons';
import type { Withdrawals } from '../withdrawals/withdrawals';
import { breakdownOf, type Deduction, type TaxYear, yearEnd } from './tds';

/** A user's stage in the year-end deduction. Only tests set it. */
export type TaxStage = 'none' | 'due' | 'deducted' | 'refund';

interface Figures {
  taxYear: TaxYear;
  balance: number;
}

export class Taxes {
  private readonly stages = new Map<number, { stage: TaxStage; figures: Figures; refund: number }>();
  private readonly blocked = new Set<number>();
  /** The figures behind each year-end deduction, by its id. */
  private readonly yearEnds = new Map<number, Figures>();

  constructor(private readonly world: { ledger: Ledger; withdrawals: Withdrawals }) {}

  /** No money can move while the year-end tax is being deducted. */
  isBlocked = (userId: number) => this.blocked.has(userId);

  block(userId: number, isBlocked: boolean) {
    if (isBlocked) this.blocked.add(userId);
    else this.blocked.delete(userId);
  }

  /** Moves the user to a stage. "deducted" takes the tax out of the winnings, and gives the same amount in credits. */
  enter(userId: number, stage: TaxStage, refund: number) {
    const figures = this.figuresOf(userId);
    const { due } = yearEnd(figures.taxYear, figures.balance);
    if (stage === 'deducted' && due > 0) {
      const entry = { userId, reference: 'tax year' };
      const isTaken = this.world.ledger.post(
        { ...entry, balanceType: 'winnings', paise: -due, reason: YEAR_END_TDS },
        { ...entry, balanceType: 'discountCredit', paise: due, reason: DISCOUNT_CREDITS },
      );
      if (!isTaken) throw new Error('The winnings do not cover the tax');
      const [deduction] = this.world.withdrawals.deductionsOf(userId);
      if (deduction) this.yearEnds.set(deduction.id, figures);
    }
    this.stages.set(userId, { stage, figures, refund });
  }

  /** Returns the year-end tax in rupees, with the field names of the app's year table. */
  liabilityOf(userId: number) {
    const entered = this.stages.get(userId);
    if (!entered || entered.stage === 'none') return { hasDeductionsOrRefund: false, refund: null, deductions: null };
    const { stage } = entered;
    const { taxYear, balance } = stage === 'due' ? this.figuresOf(userId) : entered.figures;
    const fin_year = { from: taxYear.year.from, to: taxYear.year.to };
    const { netWinnings, liability, due } = yearEnd(taxYear, balance);
    const isRefund = stage === 'refund';
    const paid = isRefund ? liability + entered.refund : taxYear.deducted;
    const tds = isRefund ? 0 : due;
    const record = {
      totalWithdrawals: rupees(taxYear.withdrawn),
      currentBalance: rupees(balance),
      yearEndBalance: rupees(balance),
      totalDeposits: rupees(taxYear.deposited),
      startYearBalance: rupees(taxYear.startBalance),
      netWinnings: rupees(netWinnings),
      totalTdsLiability: rupees(liability),
      tdsAlreadyPaid: rupees(paid),
      tdsToBeDeducted: rupees(tds),
      tdsDeducted: rupees(stage === 'due' ? 0 : tds),
      nextYearStartBalance: rupees(balance - tds),
    };
    if (isRefund) {
      return {
        fin_year,
        hasDeductionsOrRefund: true,
        refund: { ...record, refund: rupees(entered.refund) },
        deductions: null,
      };
    }
    const isDeducted = stage === 'deducted';
    const deductions = { ...record, isTdsLiable: true, isDeducted, vodRewarded: isDeducted ? rupees(due) : 0 };
    return { fin_year, hasDeductionsOrRefund: true, refund: null, deductions };
  }

  /** Calculated as if the whole balance were withdrawn. Nothing is, so the bank gets no money. */
  yearEndRecord({ id, paise }: Deduction) {
    const figures = this.yearEnds.get(id);
    return {
      ...(figures && breakdownOf(figures.taxYear, figures.balance)),
      w_amnt_rqst: 0,
      w_amnt_crdt: 0,
      tds_final: rupees(paise),
    };
  }

  /** Returns the tax of the current year so far, without a further withdrawal. */
  currentBreakdown = (userId: number) => breakdownOf(this.world.withdrawals.taxYearOf(userId), 0);

  private figuresOf(userId: number): Figures {
    const { deposit, game, winnings } = this.world.ledger.balances(userId);
    return { taxYear: this.world.withdrawals.taxYearOf(userId), balance: deposit + game + winnings };
  }
}

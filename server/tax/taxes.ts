import { type Ledger, rupees } from '../ledger/ledger';
import { DISCOUNT_CREDITS, YEAR_END_TDS } from '../ledger/reasons';
import type { Withdrawals } from '../withdrawals/withdrawals';
import { breakdownOf, type Deduction, type TaxYear, yearEndTax } from './tds';

/** The stage of the year-end deduction. Only the test command `setTax` changes it. "refund": too much was deducted. */
export type TaxStage = 'none' | 'due' | 'deducted' | 'refund';

/** What the year-end tax is calculated from. */
interface Figures {
  taxYear: TaxYear;
  /** The player's own money, in paise. */
  balance: number;
}

/** The tax at the end of the financial year. The tax on withdrawals is deducted in `withdrawals/`. */
export class Taxes {
  /** Each user's stage, with the figures from when it began. The refund is in paise. */
  private readonly stages = new Map<number, { stage: TaxStage; figures: Figures; refund: number }>();
  private readonly blocked = new Set<number>();
  /** The figures behind each year-end deduction, by its id. */
  private readonly yearEndFigures = new Map<number, Figures>();

  constructor(private readonly world: { ledger: Ledger; withdrawals: Withdrawals }) {}

  /** Whether the user can neither deposit, withdraw nor play for money, because the year-end tax is being deducted. */
  isBlocked = (userId: number) => this.blocked.has(userId);

  block(userId: number, isBlocked: boolean) {
    if (isBlocked) this.blocked.add(userId);
    else this.blocked.delete(userId);
  }

  /** Moves the user to a stage. "deducted" takes the tax out of the winnings, and gives the same amount in credits. */
  enterStage(userId: number, stage: TaxStage, refund: number) {
    const figures = this.figuresOf(userId);
    const { due } = yearEndTax(figures.taxYear, figures.balance);
    if (stage === 'deducted' && due > 0) {
      const entry = { userId, reference: 'tax year' };
      const isPosted = this.world.ledger.post(
        { ...entry, balanceType: 'winnings', paise: -due, reason: YEAR_END_TDS },
        { ...entry, balanceType: 'discountCredit', paise: due, reason: DISCOUNT_CREDITS },
      );
      if (!isPosted) throw new Error('The winnings do not cover the tax');
      // The newest deduction is the one just posted.
      const [deduction] = this.world.withdrawals.deductionsOf(userId);
      if (deduction) this.yearEndFigures.set(deduction.id, figures);
    }
    this.stages.set(userId, { stage, figures, refund });
  }

  /**
   * Returns the year-end tax for the app's table of the year, in rupees. At most one of `refund` and `deductions` is
   * set.
   */
  liabilityOf(userId: number) {
    const entered = this.stages.get(userId);
    if (!entered || entered.stage === 'none') return { hasDeductionsOrRefund: false, refund: null, deductions: null };
    const { stage } = entered;
    // Until the tax is deducted, it follows the current balance.
    const { taxYear, balance } = stage === 'due' ? this.figuresOf(userId) : entered.figures;
    const fin_year = { from: taxYear.year.from, to: taxYear.year.to };
    const { netWinnings, liability, due } = yearEndTax(taxYear, balance);
    const isRefund = stage === 'refund';
    // The test command sets the refund, so what was paid before is derived from it.
    const alreadyPaid = isRefund ? liability + entered.refund : taxYear.deducted;
    const toDeduct = isRefund ? 0 : due;
    const record = {
      totalWithdrawals: rupees(taxYear.withdrawn),
      currentBalance: rupees(balance),
      yearEndBalance: rupees(balance),
      totalDeposits: rupees(taxYear.deposited),
      startYearBalance: rupees(taxYear.startBalance),
      netWinnings: rupees(netWinnings),
      totalTdsLiability: rupees(liability),
      tdsAlreadyPaid: rupees(alreadyPaid),
      tdsToBeDeducted: rupees(toDeduct),
      tdsDeducted: rupees(stage === 'due' ? 0 : toDeduct),
      nextYearStartBalance: rupees(balance - toDeduct),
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

  /** Returns how a year-end deduction was calculated. Nothing was withdrawn, so the amounts of the withdrawal are 0. */
  yearEndRecord({ id, paise }: Deduction) {
    const figures = this.yearEndFigures.get(id);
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

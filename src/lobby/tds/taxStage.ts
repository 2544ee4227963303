import { type Incomplete, isYes, type ServerAmount, type WalletTdsConfig } from '@/platform';

const DAY_MS = 86_400_000;

/** A player's tax on winnings at the end of the financial year, in rupees, as the server reports it. */
export type Liability = {
  deductions?: {
    isDeducted?: boolean;
    tdsDeducted?: ServerAmount;
    /** The balance after the deduction, which can be withdrawn in the next year without tax. */
    nextYearStartBalance?: ServerAmount;
  } | null;
  refund?: { refund?: ServerAmount } | null;
};

/** The tax will be deducted at the end of the year ("pre"), has been deducted ("post"), or is paid back ("refund"). */
export type TaxStage = 'pre' | 'post' | 'refund';

interface LastShown {
  /** When the "pre" notice was last shown; 0 for never. It is repeated every `interval` days. */
  noticeMs: number;
  /** When a "post" or "refund" notice was shown; 0 for never. Only one of them is shown, and only once. */
  postNoticeMs: number;
}

/** Returns which notice about the tax on winnings the lobby should show now, if any. */
export function taxStage(
  { deductions, refund }: Liability,
  settings: Incomplete<WalletTdsConfig>['lobbyModal'],
  { noticeMs, postNoticeMs }: LastShown,
  nowMs: number,
): TaxStage | undefined {
  const isDeducted = isYes(deductions?.isDeducted ?? Boolean(Number(deductions?.tdsDeducted)));
  const isAfterDeduction = isDeducted || Boolean(refund);
  if (isAfterDeduction && postNoticeMs) return undefined;
  if (Number(refund?.refund) && settings?.refund?.shouldShow) return 'refund';
  if (isDeducted) {
    return Number(deductions?.nextYearStartBalance) && settings?.post?.shouldShow ? 'post' : undefined;
  }
  const { interval } = settings ?? {};
  const isDue = !noticeMs || Boolean(interval && nowMs - noticeMs >= interval * DAY_MS);
  return deductions && isDue && settings?.pre?.shouldShow ? 'pre' : undefined;
}

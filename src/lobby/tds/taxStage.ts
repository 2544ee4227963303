import { type Incomplete, isYes, type ToldAmount, type WalletTdsConfig } from '@/platform';

const DAY_MS = 86_400_000;

export type Liability = {
  deductions?: { isDeducted?: boolean; tdsDeducted?: ToldAmount; nextYearStartBalance?: ToldAmount } | null;
  refund?: { refund?: ToldAmount } | null;
};

export type TaxStage = 'pre' | 'post' | 'refund';

interface Shown {
  /** When the first stage was last told; 0 for never. */
  noticeMs: number;
  /** The same of the other two, which are told once. */
  postNoticeMs: number;
}

/** What the lobby has to tell about the year's tax now, if anything. */
export function taxStage(
  { deductions, refund }: Liability,
  settings: Incomplete<WalletTdsConfig>['lobbyModal'],
  { noticeMs, postNoticeMs }: Shown,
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
  const isTimeAgain = !noticeMs || Boolean(interval && nowMs - noticeMs >= interval * DAY_MS);
  return deductions && isTimeAgain && settings?.pre?.shouldShow ? 'pre' : undefined;
}

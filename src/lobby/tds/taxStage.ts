import { type Incomplete, isYes, type ServerAmount, type WalletTdsConfig } from '@/platform';

const DAY_MS = 86_400_000;

export type Liability = {
  deductions?: { isDeducted?: boolean; tdsDeducted?: ServerAmount; nextYearStartBalance?: ServerAmount } | null;
  refund?: { refund?: ServerAmount } | null;
};

export type TaxStage = 'pre' | 'post' | 'refund';

interface Shown {
  /** When the notice of the first stage was last shown; 0 for never. */
  noticeMs: number;
  /** The same for the other two stages, whose notices are shown once. */
  postNoticeMs: number;
}

/** Returns which tax notice the lobby should show now, if any. */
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
  const isDue = !noticeMs || Boolean(interval && nowMs - noticeMs >= interval * DAY_MS);
  return deductions && isDue && settings?.pre?.shouldShow ? 'pre' : undefined;
}

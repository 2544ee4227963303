import { typedAmount } from '@/platform/core/utils/amounts';
import { stringFormatting } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import type { WithdrawalAccounts } from './withdrawalRecords';

type Limits = Pick<WithdrawalAccounts, 'minimumWithdrawalLimit' | 'maximumWithdrawalLimit' | 'maxWithdrawWithoutTds'>;

/** Removes the decimal point from an unfinished amount such as "500.". */
export const trimmedAmount = (text: string): string => text.replace(/\.$/, '');

/** Returns what is wrong with the amount; "" if nothing is. */
export function amountError(amount: string, balance: number, limits: Limits = {}): string {
  const { minimumWithdrawalLimit: min = 0, maximumWithdrawalLimit: max } = limits;
  const value = Number(amount);
  if (value > balance) return languagesJson.getValue('withdrawCashNew', 'excessAmountError');
  if (value < min) return `${languagesJson.getValue('withdrawCashNew', 'minAmountNew')}${min}`;
  return max && value > max
    ? stringFormatting(languagesJson.getValue('withdrawCashNew', 'maxAmountErrorMessage'), [max])
    : '';
}

/** Returns how much can be withdrawn now without TDS; undefined if that is below the minimum. */
export function taxFreeAmount(balance: number, limits: Limits = {}): number | undefined {
  const { minimumWithdrawalLimit: min, maximumWithdrawalLimit: max, maxWithdrawWithoutTds = 0 } = limits;
  if (min === undefined) return undefined;
  const free = Math.min(Math.floor(maxWithdrawWithoutTds), max || Number.POSITIVE_INFINITY, Math.floor(balance));
  return free >= min ? free : undefined;
}

/** Returns the amount from a link, or from the query that a mission passes (`s_p`), such as "?amount=500". */
export function requestedAmount({ amount, s_p = '' }: { amount?: string; s_p?: string } = {}): string | undefined {
  const [, missionAmount = ''] = s_p.match(/(?:^|[?&])amount=([^&]*)/) ?? [];
  return typedAmount(amount ?? missionAmount) || undefined;
}

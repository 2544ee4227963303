import { typedAmount } from '@/platform/core/utils/amounts';
import { stringFormatting } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import type { WithdrawalAccounts } from './withdrawalRecords';

type Limits = Pick<WithdrawalAccounts, 'minimumWithdrawalLimit' | 'maximumWithdrawalLimit' | 'maxWithdrawWithoutTds'>;

/** The amount meant by what stands in the field: "500." is on its way to more, or 500. */
export const amountMeant = (text: string): string => text.replace(/\.$/, '');

/** What is wrong with the amount; "" when nothing is. */
export function amountError(amount: string, balance: number, limits: Limits = {}): string {
  const { minimumWithdrawalLimit: least = 0, maximumWithdrawalLimit: most } = limits;
  const value = Number(amount);
  if (value > balance) return languagesJson.getValue('withdrawCashNew', 'excessAmountError');
  if (value < least) return `${languagesJson.getValue('withdrawCashNew', 'minAmountNew')}${least}`;
  return most && value > most
    ? stringFormatting(languagesJson.getValue('withdrawCashNew', 'maxAmountErrorMessage'), [most])
    : '';
}

/** How much can be withdrawn now without TDS; undefined where that is less than can be withdrawn at all. */
export function taxFreeAmount(balance: number, limits: Limits = {}): number | undefined {
  const { minimumWithdrawalLimit: least, maximumWithdrawalLimit: most, maxWithdrawWithoutTds = 0 } = limits;
  if (least === undefined) return undefined;
  const free = Math.min(Math.floor(maxWithdrawWithoutTds), most || Number.POSITIVE_INFINITY, Math.floor(balance));
  return free >= least ? free : undefined;
}

/** The amount that a link or a mission asks for: "?amount=500". */
export function amountAsked(search = ''): string | undefined {
  const [, amount = ''] = search.match(/(?:^|[?&])amount=([^&]*)/) ?? [];
  return typedAmount(amount) || undefined;
}

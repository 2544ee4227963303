import { AMOUNT_FORMAT_TYPE } from '@/platform/core/constants';
import type { ResponsibleGamingConfig } from '@/platform/core/remoteConfig/configRecords';
import type { Incomplete } from '@/platform/core/remoteConfig/getConfig';
import { getFormattedRupeeAmount, isWhole, typedAmount } from '@/platform/core/utils/amounts';
import { stringFormatting } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';

type AddCashLimitConfig = Incomplete<ResponsibleGamingConfig['addCashLimit']>;

/** A value for each field of the form in which players limit their deposits. */
export interface LimitFields<T> {
  daily: T;
  monthly: T;
}

/** Adds commas to a typed amount: "100000" becomes "1,00,000". */
export const groupDigits = (amount: string): string =>
  amount.replace(/^\d+/, (whole) => getFormattedRupeeAmount(whole, AMOUNT_FORMAT_TYPE.COMMA_SEPARATED_NUMBERS));

/** Returns what a field should contain after the player has typed a text, or undefined if the text is not an amount. */
export const formatTypedAmount = (text: string): string | undefined => {
  const amount = typedAmount(text);
  return amount && groupDigits(amount);
};

/** Returns 0 for an empty field, which means no limit. */
export const parseRupees = (text: string): number => Number(text.replaceAll(',', ''));

function fieldError(text: string, config: AddCashLimitConfig['daily'] = {}) {
  const { minLimit = 0, maxLimit = Infinity, minErrorMessage, maxErrorMessage } = config;
  if (!text) return '';
  if (!isWhole(text)) return languagesJson.getValue('addCash', 'wholeRupees');
  const defaultMessage = languagesJson.getValue('addCash', 'invalidAmount');
  if (parseRupees(text) < minLimit) return minErrorMessage || defaultMessage;
  return parseRupees(text) > maxLimit ? maxErrorMessage || defaultMessage : '';
}

/** Returns the error message of each field, or "". */
export function limitErrors({ daily, monthly }: LimitFields<string>, config: AddCashLimitConfig): LimitFields<string> {
  const isBelowDaily = monthly !== '' && parseRupees(monthly) < parseRupees(daily);
  return {
    daily: fieldError(daily, config.daily),
    monthly:
      fieldError(monthly, config.monthly) ||
      (isBelowDaily ? languagesJson.getValue('responsibleGaming', 'monthlyLessThanDailyError') : ''),
  };
}

/** Returns the message that confirms the player's new limits. */
export function savedMessage({ daily, monthly }: LimitFields<string>, config: AddCashLimitConfig): string {
  const texts = config.successToastMessage ?? {};
  const [hasDaily, hasMonthly] = [parseRupees(daily) > 0, parseRupees(monthly) > 0];
  if (hasDaily && hasMonthly) return stringFormatting(texts.dailyAndMonthly, [daily, monthly]) ?? '';
  if (hasDaily) return stringFormatting(texts.daily, [daily]) ?? '';
  return (hasMonthly ? stringFormatting(texts.monthly, [monthly]) : texts.noLimit) ?? '';
}

import { AMOUNT_FORMAT_TYPE } from '@/platform/core/constants';
import type { ResponsibleGamingConfig } from '@/platform/core/remoteConfig/configRecords';
import type { Incomplete } from '@/platform/core/remoteConfig/getConfig';
import { getFormattedRupeeAmount, isWhole, typedAmount } from '@/platform/core/utils/amounts';
import { stringFormatting } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';

type AddCashLimitConfig = Incomplete<ResponsibleGamingConfig['addCashLimit']>;

/** A value for each of the form's two fields. */
export interface LimitFields<T> {
  daily: T;
  monthly: T;
}

/** Formats an amount for the fields: "1,00,000". */
export const groupDigits = (amount: string): string =>
  amount.replace(/^\d+/, (whole) => getFormattedRupeeAmount(whole, AMOUNT_FORMAT_TYPE.COMMA_SEPARATED_NUMBERS));

/** Returns the typed amount in the format of `groupDigits`, or undefined if the text is not an amount. */
export const formatTypedAmount = (text: string): string | undefined => {
  const amount = typedAmount(text);
  return amount && groupDigits(amount);
};

/** An empty field means no limit and returns 0. */
export const parseRupees = (text: string): number => Number(text.replaceAll(',', ''));

function boundError(text: string, { minLimit = 0, maxLimit = Infinity, ...texts }: AddCashLimitConfig['daily'] = {}) {
  if (!text) return '';
  if (!isWhole(text)) return languagesJson.getValue('addCash', 'wholeRupees');
  const outside = languagesJson.getValue('addCash', 'invalidAmount');
  if (parseRupees(text) < minLimit) return texts.minErrorMessage || outside;
  return parseRupees(text) > maxLimit ? texts.maxErrorMessage || outside : '';
}

/** Returns the error of each field, or "". */
export function limitErrors({ daily, monthly }: LimitFields<string>, config: AddCashLimitConfig): LimitFields<string> {
  const isBelowDaily = monthly !== '' && parseRupees(monthly) < parseRupees(daily);
  return {
    daily: boundError(daily, config.daily),
    monthly:
      boundError(monthly, config.monthly) ||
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

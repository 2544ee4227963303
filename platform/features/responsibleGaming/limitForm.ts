import { AMOUNT_FORMAT_TYPE } from '@/platform/core/constants';
import type { ResponsibleGamingConfig } from '@/platform/core/remoteConfig/configRecords';
import type { Incomplete } from '@/platform/core/remoteConfig/getConfig';
import { getFormattedRupeeAmount, isWhole, typedAmount } from '@/platform/core/utils/amounts';
import { stringFormatting } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';

type AddCashLimitConfig = Incomplete<ResponsibleGamingConfig['addCashLimit']>;

/** One for each of the form's two fields. */
export interface Both<T> {
  daily: T;
  monthly: T;
}

/** As the fields show an amount: "1,00,000". */
export const inGroups = (amount: string): string =>
  amount.replace(/^\d+/, (whole) => getFormattedRupeeAmount(whole, AMOUNT_FORMAT_TYPE.COMMA_SEPARATED_NUMBERS));

/** What is typed, written so. Undefined for what is no amount. */
export const grouped = (text: string): string | undefined => {
  const amount = typedAmount(text);
  return amount && inGroups(amount);
};

/** 0 for an empty field: no limit. */
export const rupeesIn = (text: string): number => Number(text.replaceAll(',', ''));

function boundError(text: string, { minLimit = 0, maxLimit = Infinity, ...texts }: AddCashLimitConfig['daily'] = {}) {
  if (!text) return '';
  if (!isWhole(text)) return languagesJson.getValue('addCash', 'wholeRupees');
  const outside = languagesJson.getValue('addCash', 'invalidAmount');
  if (rupeesIn(text) < minLimit) return texts.minErrorMessage || outside;
  return rupeesIn(text) > maxLimit ? texts.maxErrorMessage || outside : '';
}

/** What is wrong with each field; "" for nothing. */
export function errorsIn({ daily, monthly }: Both<string>, config: AddCashLimitConfig): Both<string> {
  const isBelowDaily = monthly !== '' && rupeesIn(monthly) < rupeesIn(daily);
  return {
    daily: boundError(daily, config.daily),
    monthly:
      boundError(monthly, config.monthly) ||
      (isBelowDaily ? languagesJson.getValue('responsibleGaming', 'monthlyLessThanDailyError') : ''),
  };
}

/** What the player has just chosen, in words. */
export function savedMessage({ daily, monthly }: Both<string>, config: AddCashLimitConfig): string {
  const texts = config.successToastMessage ?? {};
  const [hasDaily, hasMonthly] = [rupeesIn(daily) > 0, rupeesIn(monthly) > 0];
  if (hasDaily && hasMonthly) return stringFormatting(texts.dailyAndMonthly, [daily, monthly]) ?? '';
  if (hasDaily) return stringFormatting(texts.daily, [daily]) ?? '';
  return (hasMonthly ? stringFormatting(texts.monthly, [monthly]) : texts.noLimit) ?? '';
}

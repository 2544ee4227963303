import { stringFormatting } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { leastMessage } from '../payment/payPress';
import type { PaymentChoice } from '../records';
import { isMaxAddLimitError, optionOf } from '../setup/paymentMethodConfig';
import type { ClassicStepProps } from './classicStep';

/** The method that a press pays with; one that does not take so much is not offered. */
export function methodShown({ lastPaymentData: method, paymentConfig, amount }: ClassicStepProps) {
  if (!method || !paymentConfig) return undefined;
  const most = optionOf(method, paymentConfig)?.maxAmountLimit;
  return isMaxAddLimitError(Number(amount), most) ? undefined : method;
}

/** Whole rupees that a Paytm wallet lacks. A wallet that tells nothing lacks nothing. */
export function missingInPaytm(method: PaymentChoice | undefined, amount: number): number | undefined {
  const balance = method?.paymentType === 'PAYTM' ? method.data.currentBalance : undefined;
  return typeof balance === 'number' && balance < amount ? Math.ceil(amount - balance) : undefined;
}

/** Why the method cannot pay as things stand; "" when it can. */
export function methodTrouble(method: PaymentChoice | undefined, amount: number): string {
  const missing = missingInPaytm(method, amount);
  const least = method && leastMessage(method, amount);
  if (least) return least;
  return missing === undefined ? '' : stringFormatting(languagesJson.getValue('addCash', 'paytmLowBal'), [missing]);
}

/** What a press will do. */
export function confirmTitle(method: PaymentChoice | undefined, amount: number, isKeyboardVisible: boolean): string {
  const missing = missingInPaytm(method, amount);
  if (method && missing !== undefined && !isKeyboardVisible) return languagesJson.getValue('addCash', 'addCash');
  if (!method || leastMessage(method, amount)) return languagesJson.getValue('confirmationModal', 'confirmButton');
  const title = languagesJson.getValue('confirmationModal', isKeyboardVisible ? 'add' : 'confirmAndAdd');
  return stringFormatting(title, [missing ?? amount]);
}

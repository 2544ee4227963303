import { stringFormatting } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { minAmountMessage } from '../payment/resolvePayPress';
import type { PaymentChoice } from '../records';
import { isMaxAddLimitError, optionOf } from '../setup/paymentMethodConfig';
import type { ClassicStepProps } from './classicStep';

/** Returns the method that the pay button uses; undefined if there is none, or if the amount is above its limit. */
export function payButtonMethod({ lastPaymentData: method, paymentConfig, amount }: ClassicStepProps) {
  if (!method || !paymentConfig) return undefined;
  const maxAmount = optionOf(method, paymentConfig)?.maxAmountLimit;
  return isMaxAddLimitError(Number(amount), maxAmount) ? undefined : method;
}

/** Returns how many rupees a Paytm wallet lacks for this amount; undefined if none, or if its balance is unknown. */
export function paytmShortfall(method: PaymentChoice | undefined, amount: number): number | undefined {
  const balance = method?.paymentType === 'PAYTM' ? method.data.currentBalance : undefined;
  return typeof balance === 'number' && balance < amount ? Math.ceil(amount - balance) : undefined;
}

/** Returns why the method cannot pay now; "" if it can. */
export function methodProblem(method: PaymentChoice | undefined, amount: number): string {
  const shortfall = paytmShortfall(method, amount);
  const minMessage = method && minAmountMessage(method, amount);
  if (minMessage) return minMessage;
  return shortfall === undefined ? '' : stringFormatting(languagesJson.getValue('addCash', 'paytmLowBal'), [shortfall]);
}

/** Returns the pay button's title. With the keyboard closed, a box beside it shows what a Paytm wallet lacks. */
export function confirmTitle(method: PaymentChoice | undefined, amount: number, isKeyboardVisible: boolean): string {
  const shortfall = paytmShortfall(method, amount);
  if (method && shortfall !== undefined && !isKeyboardVisible) return languagesJson.getValue('addCash', 'addCash');
  if (!method || minAmountMessage(method, amount)) return languagesJson.getValue('confirmationModal', 'confirmButton');
  const title = languagesJson.getValue('confirmationModal', isKeyboardVisible ? 'add' : 'confirmAndAdd');
  return stringFormatting(title, [shortfall ?? amount]);
}

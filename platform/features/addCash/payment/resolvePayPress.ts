import type { PaymentConfig } from '@/platform/core/remoteConfig/configRecords';
import { stringFormatting } from '@/platform/core/utils/texts';
import { textsOf } from '@/platform/i18n/languagesJson';
import type { PaymentChoice, SavedCard, SavedWallet } from '../records';
import { isMaxAddLimitError, optionOf } from '../setup/paymentMethodConfig';
import type { MethodPick } from '../stepProps';
import { GetJuspayInitiate, type InitiatePayment, type MethodDetails, type MethodName } from './GetJuspayInitiate';

/** What pressing a pay button leads to. */
type PressResult =
  | { next: 'pay'; start: (initiatePayment: InitiatePayment) => void }
  /** The method cannot pay now, for this reason. */
  | { next: 'message'; message: string }
  | { next: 'methods' };

export interface PressContext {
  method?: PaymentChoice;
  /** What the player has entered for the method. Undefined on the amount step of the GST wallet. */
  pick?: Omit<MethodPick, 'key' | 'paymentType' | 'paymentInstrument'>;
  amount: number;
  paymentConfig: PaymentConfig;
  savedWallets: SavedWallet[];
  /** The phone can pay with the PhonePe wallet directly. */
  isUPIRegistered: boolean;
}

/** On the method step, the maximum of these methods is only shown in the list. The payment service decides. */
const MAX_ONLY_SHOWN: PaymentChoice['paymentType'][] = ['NETBANKING', 'PAYTM'];

const payWith = <Method extends MethodName>(method: Method, ...details: MethodDetails<Method>): PressResult => ({
  next: 'pay',
  start: (initiatePayment) => GetJuspayInitiate(method, initiatePayment)(...details),
});
const messageResult = (message: string): PressResult => ({ next: 'message', message });

/** Decides what a pay button does. On the GST wallet's amount step, the caller shows the methods, not a message. */
export function resolvePayPress(context: PressContext): PressResult {
  const { method, pick = {}, amount, savedWallets, isUPIRegistered } = context;
  if (!method) return { next: 'methods' };
  const hasPick = context.pick !== undefined;
  const refusal =
    hasPick && MAX_ONLY_SHOWN.includes(method.paymentType)
      ? minAmountMessage(method, amount)
      : limitMessage(method, amount, context.paymentConfig);
  // Without a configured reason to show, let the player choose another method.
  if (refusal !== undefined) return refusal ? messageResult(refusal) : { next: 'methods' };

  // Methods that need no further details count as saved, even if they are used for the first time.
  const isSaved = true;
  switch (method.paymentType) {
    case 'CARD':
      return payByCard(method.data, pick);
    case 'WALLET': {
      const { paymentInstrument } = method.data;
      if (!paymentInstrument) return { next: 'methods' };
      if (paymentInstrument === 'PHONEPE' && isUPIRegistered) return payWith('PHONEPE_QC');
      return payWith('WALLET', paymentInstrument, isSaved);
    }
    case 'PAYTM': {
      const { expPaytmToken, expPaytmLowBal = false, isPaytmSaved = false } = pick;
      if (expPaytmToken) return payWith('PAYTM', { token: expPaytmToken }, expPaytmLowBal, isPaytmSaved);
      const paytmWallet = savedWallets.find(({ wallet }) => wallet === 'PAYTM');
      const { currentBalance } = method.data;
      const isBalanceLow = typeof currentBalance === 'number' && currentBalance < amount;
      return payWith('PAYTM', { token: paytmWallet?.token }, isBalanceLow, isSaved);
    }
    case 'UPI':
      return method.data.paymentInstrument ? payWith('UPI', method.data, isSaved) : { next: 'methods' };
    case 'COLLECT':
      return payWith('COLLECT', method.data, Boolean(method.displayConfig.saved));
    case 'NETBANKING': {
      const { bankName: selectedBankName, paymentInstrument: selectedPaymentMethodTile } = method.data;
      return payWith('NETBANKING', { selectedBankName, selectedPaymentMethodTile }, isSaved);
    }
  }
}

function payByCard(card: (PaymentChoice & { paymentType: 'CARD' })['data'], pick: NonNullable<PressContext['pick']>) {
  const { expActualData: newCard, currentCvv } = pick;
  const cvv = newCard?.cvv ?? currentCvv ?? '';
  if (card.cardBrand === 'AMEX') return messageResult('Amex cards are not supported');
  if (!cvv) return messageResult('Enter CVV to continue');
  if (!/^\d+$/.test(cvv)) return messageResult('Enter correct CVV');
  if (!newCard) return payWith('SAVED_CARD', card as SavedCard, cvv);
  const { data, cardNumber, expiry, isSaveCardCheckboxSelected, tokenizeSupport } = newCard;
  return payWith('CARD', data, cardNumber, expiry, cvv, isSaveCardCheckboxSelected, tokenizeSupport);
}

/** Returns a message if the amount is below the method's minimum, otherwise undefined. */
export function minAmountMessage({ displayConfig }: PaymentChoice, amount: number): string | undefined {
  const { minAmountRequiredFromConfig: minAmount, displayName } = displayConfig;
  if (minAmount === undefined || minAmount <= amount) return undefined;
  const text = textsOf('errorMessage');
  return `${text('paymentSelectableErrorPrefix')} ${text('min')}${minAmount} ${text('paymentSelectableErrorSuffix')} ${displayName}`;
}

/** Returns why the amount does not fit the method: undefined if it fits, "" if no reason is configured. */
export function limitMessage(method: PaymentChoice, amount: number, config: PaymentConfig): string | undefined {
  const maxAmount = optionOf(method, config)?.maxAmountLimit;
  const maxAmountMessage = isMaxAddLimitError(amount, maxAmount)
    ? stringFormatting(config.maxAmountLimitErrorMsg ?? '', [maxAmount ?? ''])
    : undefined;
  return minAmountMessage(method, amount) ?? maxAmountMessage;
}

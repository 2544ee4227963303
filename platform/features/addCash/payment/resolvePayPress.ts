import type { PaymentConfig } from '@/platform/core/remoteConfig/configRecords';
import { stringFormatting } from '@/platform/core/utils/texts';
import { textsOf } from '@/platform/i18n/languagesJson';
import type { PaymentChoice, SavedCard, SavedWallet } from '../records';
import { isMaxAddLimitError, optionOf } from '../setup/paymentMethodConfig';
import type { MethodPick } from '../stepProps';
import { GetJuspayInitiate, type InitiatePayment } from './GetJuspayInitiate';

/** What pressing a pay button leads to. */
type PressResult =
  | { next: 'pay'; start: (initiatePayment: InitiatePayment) => void }
  /** The method cannot pay now. */
  | { next: 'message'; message: string }
  | { next: 'methods' };

export interface PressContext {
  method?: PaymentChoice;
  /** What the player has entered for the method on the method step. */
  pick?: Omit<MethodPick, 'key' | 'paymentType' | 'paymentInstrument'>;
  amount: number;
  paymentConfig: PaymentConfig;
  savedWallets: SavedWallet[];
  /** The phone can pay with the PhonePe wallet directly. */
  isUPIRegistered: boolean;
}

/** The list shows the limits of these methods, and the payment service enforces them. */
const LIMITED_BY_SERVICE: PaymentChoice['paymentType'][] = ['NETBANKING', 'PAYTM'];

const payResult = (start: (initiatePayment: InitiatePayment) => void): PressResult => ({ next: 'pay', start });
const messageResult = (message: string): PressResult => ({ next: 'message', message });

/** Decides for both steps. On the amount step a message means that the methods are shown instead. */
export function resolvePayPress(context: PressContext): PressResult {
  const { method, pick = {}, amount, savedWallets, isUPIRegistered } = context;
  if (!method) return { next: 'methods' };
  const isLimitRead = context.pick !== undefined && LIMITED_BY_SERVICE.includes(method.paymentType);
  const refusal = isLimitRead ? minAmountMessage(method, amount) : limitMessage(method, amount, context.paymentConfig);
  if (refusal !== undefined) return refusal ? messageResult(refusal) : { next: 'methods' };

  switch (method.paymentType) {
    case 'CARD':
      return payByCard(method.data, pick);
    case 'WALLET': {
      const { paymentInstrument } = method.data;
      if (!paymentInstrument) return { next: 'methods' };
      if (paymentInstrument === 'PHONEPE' && isUPIRegistered) {
        return payResult((initiatePayment) => GetJuspayInitiate('PHONEPE_QC', initiatePayment)());
      }
      return payResult((initiatePayment) => GetJuspayInitiate('WALLET', initiatePayment)(paymentInstrument, true));
    }
    case 'PAYTM': {
      const { expPaytmToken, expPaytmLowBal = false, isPaytmSaved = false } = pick;
      const { currentBalance } = method.data;
      if (expPaytmToken) {
        const linked = { token: expPaytmToken };
        return payResult((initiatePayment) =>
          GetJuspayInitiate('PAYTM', initiatePayment)(linked, expPaytmLowBal, isPaytmSaved),
        );
      }
      const wallet = savedWallets.find((one) => one.wallet === 'PAYTM');
      const isBalanceLow = typeof currentBalance === 'number' && currentBalance < amount;
      return payResult((initiatePayment) =>
        GetJuspayInitiate('PAYTM', initiatePayment)({ token: wallet?.token }, isBalanceLow, true),
      );
    }
    case 'UPI':
      if (!method.data.paymentInstrument) return { next: 'methods' };
      return payResult((initiatePayment) => GetJuspayInitiate('UPI', initiatePayment)(method.data, true));
    case 'COLLECT': {
      const isSaved = Boolean(method.displayConfig.saved);
      return payResult((initiatePayment) => GetJuspayInitiate('COLLECT', initiatePayment)(method.data, isSaved));
    }
    case 'NETBANKING': {
      const { bankName: selectedBankName, paymentInstrument: selectedPaymentMethodTile } = method.data;
      const bank = { selectedBankName, selectedPaymentMethodTile };
      return payResult((initiatePayment) => GetJuspayInitiate('NETBANKING', initiatePayment)(bank, true));
    }
  }
}

function payByCard(card: (PaymentChoice & { paymentType: 'CARD' })['data'], pick: NonNullable<PressContext['pick']>) {
  const { expActualData: typed, currentCvv } = pick;
  const cvv = typed?.cvv ?? currentCvv ?? '';
  if (card.cardBrand === 'AMEX') return messageResult('Amex cards are not supported');
  if (!cvv) return messageResult('Enter CVV to continue');
  if (!/^\d+$/.test(cvv)) return messageResult('Enter correct CVV');
  if (!typed) {
    return payResult((initiatePayment) => GetJuspayInitiate('SAVED_CARD', initiatePayment)(card as SavedCard, cvv));
  }
  const { data, cardNumber, expiry, isSaveCardCheckboxSelected, tokenizeSupport } = typed;
  return payResult((initiatePayment) =>
    GetJuspayInitiate('CARD', initiatePayment)(
      data,
      cardNumber,
      expiry,
      cvv,
      isSaveCardCheckboxSelected,
      tokenizeSupport,
    ),
  );
}

/** Returns a message if the amount is below the method's minimum, otherwise undefined. */
export function minAmountMessage({ displayConfig }: PaymentChoice, amount: number): string | undefined {
  const { minAmountRequiredFromConfig: minAmount, displayName } = displayConfig;
  if (minAmount === undefined || minAmount <= amount) return undefined;
  const text = textsOf('errorMessage');
  return `${text('paymentSelectableErrorPrefix')} ${text('min')}${minAmount} ${text('paymentSelectableErrorSuffix')} ${displayName}`;
}

/** Returns why the amount is too low or too high for the method: "" without a configured text, undefined if it fits. */
export function limitMessage(method: PaymentChoice, amount: number, config: PaymentConfig): string | undefined {
  const maxAmount = optionOf(method, config)?.maxAmountLimit;
  const tooMuch = isMaxAddLimitError(amount, maxAmount)
    ? stringFormatting(config.maxAmountLimitErrorMsg ?? '', [maxAmount ?? ''])
    : undefined;
  return minAmountMessage(method, amount) ?? tooMuch;
}

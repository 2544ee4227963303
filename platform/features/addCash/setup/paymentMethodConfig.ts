import type {
  BankOption,
  PaymentConfig,
  PaymentGroup,
  PaymentOption,
} from '@/platform/core/remoteConfig/configRecords';
import type { MethodImage, PaymentChoice } from '../records';

// The configuration groups payment methods by mode: UPI, WALLET, CARD and NETBANKING. A method is identified by its
// type and its instrument, such as WALLET and MOBIKWIK. Two types are not modes: PAYTM, a wallet that the player links,
// and COLLECT, a payment request to the player's UPI ID.

const findOption = <Option extends PaymentOption | BankOption>(options: readonly Option[] | undefined, code: string) =>
  options?.find(({ paymentMethod }) => paymentMethod === code);

/** Returns the configured name, limits and state of a method; undefined if it is not configured. */
export function getConfigForPaymentMethod(
  method: string,
  instrument: string,
  config: PaymentConfig,
): PaymentOption | undefined {
  switch (method) {
    case 'COLLECT':
      // `options` may lack the option for any UPI ID.
      return findOption(config.UPI?.allOptions, 'COLLECT');
    case 'CARD':
    case 'NETBANKING':
      return findOption(config[method]?.options, method);
    case 'PAYTM':
      return findOption(config.WALLET?.options, 'PAYTM');
    default: {
      const groups: Partial<Record<string, PaymentGroup>> = { UPI: config.UPI, WALLET: config.WALLET };
      return findOption(groups[method]?.options, instrument);
    }
  }
}

/** Like `getConfigForPaymentMethod`, for a method that is ready to pay with. */
export const optionOf = ({ paymentType, data }: PaymentChoice, config: PaymentConfig) =>
  getConfigForPaymentMethod(paymentType, 'paymentInstrument' in data ? data.paymentInstrument : '', config);

/** Whether both methods have the same type and the same app, bank, wallet or card. */
export function isSameMethod(one: PaymentChoice, other: PaymentChoice): boolean {
  const [first, second] = [one, other].map(({ data }) =>
    'paymentInstrument' in data ? data.paymentInstrument : 'cardNumber' in data ? data.cardNumber : undefined,
  );
  return one.paymentType === other.paymentType && first === second;
}

/** Whether the amount is above the method's limit, if it has one. */
export const isMaxAddLimitError = (amount: number, maxAmountLimit?: number) =>
  Boolean(maxAmountLimit && amount > maxAmountLimit);

/** Whether a method cannot be chosen for this amount, so that its row is dimmed. */
export const isDisabledText = (disabled: boolean | undefined, amount: number, maxAmountLimit?: number) =>
  disabled === true || isMaxAddLimitError(amount, maxAmountLimit);

export const findBank = ({ NETBANKING }: PaymentConfig, code: string) =>
  findOption(NETBANKING?.recommendedBanks, code) ?? findOption(NETBANKING?.allBanks, code);

/** Returns the minimum amount for a mode; undefined if the configuration sets none. */
export function minAmountFor(mode: string, config: PaymentConfig): number | undefined {
  const amounts: Partial<Record<string, number>> = config.paymentModeSpecificAmount ?? {};
  return config.enableModeSpecificMinAmount && amounts[mode] !== undefined ? Number(amounts[mode]) : undefined;
}

const LOGOS: Partial<Record<string, MethodImage>> = {
  WALLET: 'bottombar_wallet_active',
  PAYTM: 'paytm',
  PHONEPE: 'phonepe',
  MOBIKWIK: 'mobikwik',
  AMAZONPAY: 'amazonPay',
  GOOGLEPAY: 'GPay',
  UPI: 'upi',
  BHIM: 'upi',
  COLLECT: 'upi',
  CARD: 'card',
};

/** Returns a method's logo. For net banking with a known bank, it is the bank's own from the configuration. */
export function getPaymentMethodImage(method: string, bankCode?: string, banks?: readonly BankOption[]): MethodImage {
  const uri = method === 'NETBANKING' && bankCode && findOption(banks, bankCode)?.imgUrl;
  return uri ? { uri } : (LOGOS[method] ?? 'netbanking');
}

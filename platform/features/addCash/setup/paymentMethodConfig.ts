import type {
  BankOption,
  PaymentConfig,
  PaymentGroup,
  PaymentOption,
} from '@/platform/core/remoteConfig/configRecords';
import type { MethodImage, PaymentChoice } from '../records';

const find = <Option extends PaymentOption | BankOption>(options: readonly Option[] | undefined, code: string) =>
  options?.find(({ paymentMethod }) => paymentMethod === code);

/** Returns the configured option for a method; undefined if there is none. */
export function getConfigForPaymentMethod(
  method: string,
  instrument: string,
  config: PaymentConfig,
): PaymentOption | undefined {
  switch (method) {
    case 'COLLECT':
      return find(config.UPI?.allOptions, 'COLLECT');
    case 'CARD':
    case 'NETBANKING':
      return find(config[method]?.options, method);
    case 'PAYTM':
      return find(config.WALLET?.options, 'PAYTM');
    default: {
      const groups: Partial<Record<string, PaymentGroup>> = { UPI: config.UPI, WALLET: config.WALLET };
      return find(groups[method]?.options, instrument);
    }
  }
}

/** Returns the same for a method that is ready to use. */
export const optionOf = ({ paymentType, data }: PaymentChoice, config: PaymentConfig) =>
  getConfigForPaymentMethod(paymentType, 'paymentInstrument' in data ? data.paymentInstrument : '', config);

/** Whether both are the same kind of method, with the same app, bank, wallet or card. */
export function isSameMethod(one: PaymentChoice, other: PaymentChoice): boolean {
  const [first, second] = [one, other].map(({ data }) =>
    'paymentInstrument' in data ? data.paymentInstrument : 'cardNumber' in data ? data.cardNumber : undefined,
  );
  return one.paymentType === other.paymentType && first === second;
}

/** Whether the amount is above the method's limit, if it has one. */
export const isMaxAddLimitError = (amount: number, maxAmountLimit?: number) =>
  Boolean(maxAmountLimit && amount > maxAmountLimit);

export const isDisabledText = (disabled: boolean | undefined, amount: number, maxAmountLimit?: number) =>
  disabled === true || isMaxAddLimitError(amount, maxAmountLimit);

export const findBank = ({ NETBANKING }: PaymentConfig, code: string) =>
  find(NETBANKING?.recommendedBanks, code) ?? find(NETBANKING?.allBanks, code);

/** Returns the minimum amount for a mode, if the configuration has enabled such minimums. */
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

/** Returns a method's logo. For net banking with a bank it is the bank's own, from the configuration. */
export function getPaymentMethodImage(method: string, bankCode?: string, banks?: readonly BankOption[]): MethodImage {
  const uri = method === 'NETBANKING' && bankCode && find(banks, bankCode)?.imgUrl;
  return uri ? { uri } : (LOGOS[method] ?? 'netbanking');
}

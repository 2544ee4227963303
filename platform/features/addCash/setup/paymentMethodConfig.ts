import type {
  BankOption,
  PaymentConfig,
  PaymentGroup,
  PaymentOption,
} from '@/platform/core/remoteConfig/configRecords';
import type { MethodImage, PaymentChoice } from '../records';

const find = <Option extends PaymentOption | BankOption>(options: readonly Option[] | undefined, code: string) =>
  options?.find(({ paymentMethod }) => paymentMethod === code);

/** How the configuration describes a method; nothing when it does not know it. */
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

/** The same for a method that is ready to pay with. */
export const optionOf = ({ paymentType, data }: PaymentChoice, config: PaymentConfig) =>
  getConfigForPaymentMethod(paymentType, 'paymentInstrument' in data ? data.paymentInstrument : '', config);

/** The same kind of method, and the same app, bank, wallet or card. */
export function isSameMethod(one: PaymentChoice, other: PaymentChoice): boolean {
  const [own, its] = [one, other].map(({ data }) =>
    'paymentInstrument' in data ? data.paymentInstrument : 'cardNumber' in data ? data.cardNumber : undefined,
  );
  return one.paymentType === other.paymentType && own === its;
}

/** More than the method takes at once; without a limit it takes all. */
export const isMaxAddLimitError = (amount: number, maxAmountLimit?: number) =>
  Boolean(maxAmountLimit && amount > maxAmountLimit);

export const isDisabledText = (disabled: boolean | undefined, amount: number, maxAmountLimit?: number) =>
  disabled === true || isMaxAddLimitError(amount, maxAmountLimit);

export const findBank = ({ NETBANKING }: PaymentConfig, code: string) =>
  find(NETBANKING?.recommendedBanks, code) ?? find(NETBANKING?.allBanks, code);

/** The least that can be paid by each mode, while the configuration says so. */
export function leastAmountFor(mode: string, config: PaymentConfig): number | undefined {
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

/** For net banking also the bank, whose own logo then comes from the configuration. */
export function getPaymentMethodImage(method: string, bankCode?: string, banks?: readonly BankOption[]): MethodImage {
  const uri = method === 'NETBANKING' && bankCode && find(banks, bankCode)?.imgUrl;
  return uri ? { uri } : (LOGOS[method] ?? 'netbanking');
}

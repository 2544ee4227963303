import type { PaymentConfig } from '@/platform/core/remoteConfig/configRecords';
import type { PaymentChoice, SavedCard, SavedMethodRef, SavedWallet } from '../records';
import { findBank, getConfigForPaymentMethod, getPaymentMethodImage, minAmountFor } from './paymentMethodConfig';

interface KnownMethods {
  cards: SavedCard[];
  wallets: SavedWallet[];
  paymentConfig: PaymentConfig;
  installedUPIPackages: string[];
  /** Set if the player pays with a card that was typed in just now, instead of a saved one. */
  newCard?: { cardNumber: string; cardIssuer: string; cardBrand?: string };
  /** Set if the player pays with the token of the linked Paytm wallet, so that the saved wallet need not be checked. */
  isExpressPaytm?: boolean;
}

type PaymentType = PaymentChoice['paymentType'];

/** What is needed to pay with a method (`data`), and how the method is shown. */
interface UsableMethod<Type extends PaymentType> extends Partial<PaymentChoice['displayConfig']> {
  data: Extract<PaymentChoice, { paymentType: Type }>['data'];
  displayName: string;
}

const SHOWN_CARD_DIGITS = 6;

/** Looks up a method, by its kind. Returns undefined if it is no longer saved, installed, configured or enabled. */
const FIND_USABLE: {
  [Type in PaymentType]: (method: SavedMethodRef, known: KnownMethods) => UsableMethod<Type> | undefined;
} = {
  PAYTM: ({ paymentInstrument, saved }, { paymentConfig: config, wallets, isExpressPaytm }) => {
    const option = getConfigForPaymentMethod('PAYTM', 'PAYTM', config);
    const wallet = wallets.find((savedWallet) => savedWallet.wallet === paymentInstrument);
    // A balance of null means that the wallet cannot be used.
    const canPay = saved && wallet?.linked && wallet.currentBalance !== null;
    if (!isExpressPaytm && !canPay) return undefined;
    if (!option || option.disabled || config.WALLET.disabled) return undefined;
    return { data: isExpressPaytm || !wallet ? { linked: true } : wallet, displayName: option.displayName };
  },
  WALLET: ({ paymentInstrument }, { paymentConfig: config }) => {
    const option = getConfigForPaymentMethod('WALLET', paymentInstrument, config);
    if (!option || option.disabled || config.WALLET.disabled) return undefined;
    return {
      data: { paymentInstrument, paymentMethods: 'WALLET' },
      mainImage: getPaymentMethodImage(paymentInstrument),
      displayName: option.displayName,
    };
  },
  UPI: ({ paymentInstrument }, { paymentConfig: config, installedUPIPackages }) => {
    const app = config.UPI?.allOptions?.find(({ paymentMethod }) => paymentMethod === paymentInstrument);
    if (!app?.pkgId || app.disabled || config.UPI.disabled || !installedUPIPackages.includes(app.pkgId)) {
      return undefined;
    }
    return {
      data: { paymentInstrument, pkgId: app.pkgId, unknown: app.unknown },
      mainImage: getPaymentMethodImage(paymentInstrument),
      displayName: app.displayName,
    };
  },
  NETBANKING: ({ paymentInstrument }, { paymentConfig: config }) => {
    const bank = findBank(config, paymentInstrument);
    const option = config.NETBANKING?.options?.[0];
    if (!bank || !option || bank.disabled || config.NETBANKING.disabled) return undefined;
    return {
      data: { paymentInstrument, bankName: bank.description },
      mainImage: getPaymentMethodImage('NETBANKING', paymentInstrument, [bank]),
      displayName: option.displayName,
      subDisplayName: bank.description,
    };
  },
  CARD: ({ paymentInstrument, saved }, { paymentConfig: config, cards, newCard }) => {
    const card =
      newCard ?? (saved ? cards.find(({ cardFingerprint }) => cardFingerprint === paymentInstrument) : undefined);
    if (!card || !config.CARD || config.CARD.disabled) return undefined;
    const digits = card.cardNumber.slice(-SHOWN_CARD_DIGITS);
    return {
      data: card,
      displayName: card.cardIssuer || card.cardBrand || digits,
      subDisplayName: digits,
    };
  },
  // A payment request to a UPI ID, such as "name@bank".
  COLLECT: ({ paymentInstrument, saved, toSave }, { paymentConfig: config }) => {
    const option = getConfigForPaymentMethod('COLLECT', '', config);
    const [enteredUPIId = '', selectedVPA = ''] = paymentInstrument.split('@');
    if (!option || option.disabled || config.UPI.disabled) return undefined;
    return {
      data: { enteredUPIId, selectedVPA, toSave },
      displayName: option.displayName,
      subDisplayName: paymentInstrument,
      saved,
    };
  },
};

/** Minimum amounts are configured by mode. These kinds of methods belong to a mode with another name. */
const MODE_OF: Partial<Record<string, string>> = { PAYTM: 'WALLET', COLLECT: 'UPI' };

/** Looks up the method that was last used or just picked. Returns undefined if it cannot be used now. */
export function checkLastPaymentMethodData(
  reference: SavedMethodRef | undefined,
  known: KnownMethods,
): PaymentChoice | undefined {
  // The server may name kinds of methods that this version of the app does not support.
  if (!reference || !Object.hasOwn(FIND_USABLE, reference.paymentType)) return undefined;
  const paymentType = reference.paymentType as PaymentType;
  const usable = FIND_USABLE[paymentType](reference, known);
  if (!usable) return undefined;
  const { data, ...display } = usable;
  const displayConfig = {
    mainImage: getPaymentMethodImage(paymentType),
    ...display,
    pType: paymentType,
    minAmountRequiredFromConfig: minAmountFor(MODE_OF[paymentType] ?? paymentType, known.paymentConfig),
  };
  return { paymentType, data, displayConfig } as PaymentChoice;
}

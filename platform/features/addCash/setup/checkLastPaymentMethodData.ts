import type { PaymentConfig } from '@/platform/core/remoteConfig/configRecords';
import type { PaymentChoice, SavedCard, SavedMethodRef, SavedWallet } from '../records';
import { findBank, getConfigForPaymentMethod, getPaymentMethodImage, minAmountFor } from './paymentMethodConfig';

interface KnownMethods {
  cards: SavedCard[];
  wallets: SavedWallet[];
  paymentConfig: PaymentConfig;
  installedUPIPackages: string[];
  /** A card typed in just now, which the card check has accepted. */
  newCard?: { cardNumber: string; cardIssuer: string; cardBrand?: string };
  /** The method step pays with the token of a linked wallet, so the saved wallet is not checked. */
  isExpressPaytm?: boolean;
}

type PaymentType = PaymentChoice['paymentType'];

/** What a method pays with, and how it is shown. */
interface Usable<Type extends PaymentType> extends Partial<PaymentChoice['displayConfig']> {
  data: Extract<PaymentChoice, { paymentType: Type }>['data'];
  displayName: string;
}

/** By kind of method. Returns undefined if the method cannot be used now. */
const USABLE: { [Type in PaymentType]: (method: SavedMethodRef, known: KnownMethods) => Usable<Type> | undefined } = {
  PAYTM: ({ paymentInstrument, saved }, { paymentConfig: config, wallets, isExpressPaytm }) => {
    const option = getConfigForPaymentMethod('PAYTM', 'PAYTM', config);
    const wallet = wallets.find((one) => one.wallet === paymentInstrument);
    // Null means that the wallet cannot be used, which the list of methods explains.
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
    const card = newCard ?? (saved ? cards.find((one) => one.cardFingerprint === paymentInstrument) : undefined);
    if (!card || !config.CARD || config.CARD.disabled) return undefined;
    const digits = card.cardNumber.slice(-SHOWN_CARD_DIGITS);
    return {
      data: card,
      displayName: card.cardIssuer || card.cardBrand || digits,
      subDisplayName: digits,
    };
  },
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

const SHOWN_CARD_DIGITS = 6;
/** The mode whose minimum amount applies, if it has another name. */
const MODES: Partial<Record<string, string>> = { PAYTM: 'WALLET', COLLECT: 'UPI' };

/** Prepares a method that was used or picked for paying. Returns undefined if it cannot be used now. */
export function checkLastPaymentMethodData(
  lastUsed: SavedMethodRef | undefined,
  known: KnownMethods,
): PaymentChoice | undefined {
  // The server may know kinds of methods that this app does not.
  if (!lastUsed || !Object.hasOwn(USABLE, lastUsed.paymentType)) return undefined;
  const paymentType = lastUsed.paymentType as PaymentType;
  const usable = USABLE[paymentType](lastUsed, known);
  if (!usable) return undefined;
  const { data, ...shown } = usable;
  const displayConfig = {
    mainImage: getPaymentMethodImage(paymentType),
    ...shown,
    pType: paymentType,
    minAmountRequiredFromConfig: minAmountFor(MODES[paymentType] ?? paymentType, known.paymentConfig),
  };
  return { paymentType, data, displayConfig } as PaymentChoice;
}

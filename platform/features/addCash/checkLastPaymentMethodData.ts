import type { PaymentConfig } from '@/platform/core/remoteConfig/configRecords';
import { findBank, getConfigForPaymentMethod, getPaymentMethodImage, leastAmountFor } from './paymentMethodConfig';
import type { PaymentChoice, SavedCard, SavedMethodRef, SavedWallet } from './records';

export interface KnownMethods {
  cards: SavedCard[];
  wallets: SavedWallet[];
  paymentConfig: PaymentConfig;
  installedUPIPackages: string[];
  /** Typed in just now, and accepted by the card check. */
  newCard?: { cardNumber: string; cardIssuer: string; cardBrand?: string };
  /** The wallet has just been linked. */
  isExpressPaytm?: boolean;
}

const MODES: Partial<Record<string, string>> = { PAYTM: 'WALLET', COLLECT: 'UPI' };
const SHOWN_CARD_DIGITS = 6;

/** Makes a method that was used or picked ready to pay with; nothing when it cannot be used now. */
export function checkLastPaymentMethodData(
  lastUsed: SavedMethodRef | undefined,
  known: KnownMethods,
): PaymentChoice | undefined {
  if (!lastUsed) return undefined;
  const { paymentType, paymentInstrument, saved } = lastUsed;
  const { paymentConfig: config, cards, wallets, installedUPIPackages, newCard, isExpressPaytm } = known;
  const minAmountRequiredFromConfig = leastAmountFor(MODES[paymentType] ?? paymentType, config);
  const mainImage = getPaymentMethodImage(paymentType === 'WALLET' ? paymentInstrument : paymentType);

  switch (paymentType) {
    case 'PAYTM': {
      const option = getConfigForPaymentMethod('PAYTM', 'PAYTM', config);
      const wallet = wallets.find((one) => one.wallet === paymentInstrument);
      if (!isExpressPaytm && !(saved && wallet?.linked)) return undefined;
      if (!option || option.disabled || config.WALLET.disabled) return undefined;
      return {
        paymentType,
        data: isExpressPaytm || !wallet ? { linked: true } : wallet,
        displayConfig: { mainImage, displayName: option.displayName, pType: 'PAYTM', minAmountRequiredFromConfig },
      };
    }
    case 'WALLET': {
      const option = getConfigForPaymentMethod('WALLET', paymentInstrument, config);
      if (!option || option.disabled || config.WALLET.disabled) return undefined;
      return {
        paymentType,
        data: { paymentInstrument, paymentMethods: 'WALLET' },
        displayConfig: { mainImage, displayName: option.displayName, pType: 'WALLET', minAmountRequiredFromConfig },
      };
    }
    case 'UPI': {
      const app = config.UPI?.allOptions?.find(({ paymentMethod }) => paymentMethod === paymentInstrument);
      if (!app?.pkgId || app.disabled || config.UPI.disabled || !installedUPIPackages.includes(app.pkgId)) {
        return undefined;
      }
      return {
        paymentType,
        data: { paymentInstrument, pkgId: app.pkgId, unknown: app.unknown },
        displayConfig: {
          mainImage: getPaymentMethodImage(paymentInstrument),
          displayName: app.displayName,
          pType: 'UPI',
          minAmountRequiredFromConfig,
        },
      };
    }
    case 'NETBANKING': {
      const bank = findBank(config, paymentInstrument);
      const option = config.NETBANKING?.options?.[0];
      if (!bank || !option || bank.disabled || config.NETBANKING.disabled) return undefined;
      return {
        paymentType,
        data: { paymentInstrument, bankName: bank.description },
        displayConfig: {
          mainImage: getPaymentMethodImage('NETBANKING', paymentInstrument, [bank]),
          displayName: option.displayName,
          subDisplayName: bank.description,
          pType: 'NETBANKING',
          minAmountRequiredFromConfig,
        },
      };
    }
    case 'CARD': {
      const card = newCard ?? (saved ? cards.find((one) => one.cardFingerprint === paymentInstrument) : undefined);
      if (!card || !config.CARD || config.CARD.disabled) return undefined;
      return {
        paymentType,
        data: card,
        displayConfig: {
          mainImage,
          displayName: card.cardIssuer,
          subDisplayName: card.cardNumber.slice(-SHOWN_CARD_DIGITS),
          pType: 'CARD',
          minAmountRequiredFromConfig,
        },
      };
    }
    case 'COLLECT': {
      const option = getConfigForPaymentMethod('COLLECT', '', config);
      const [enteredUPIId = '', selectedVPA = ''] = paymentInstrument.split('@');
      if (!option || option.disabled || config.UPI.disabled) return undefined;
      return {
        paymentType,
        data: { enteredUPIId, selectedVPA },
        displayConfig: {
          mainImage,
          displayName: option.displayName,
          subDisplayName: paymentInstrument,
          pType: 'COLLECT',
          minAmountRequiredFromConfig,
          saved,
        },
      };
    }
    default:
      return undefined;
  }
}

import { system } from '@/device/system';
import type {
  BankOption,
  PaymentConfig,
  PaymentGroup,
  PaymentOption,
} from '@/platform/core/remoteConfig/configRecords';
import { WALLETS } from '../payment/paymentConstants';
import type { SavedCard, SavedMethodRef, SavedWallet } from '../records';
import { getConfigForPaymentMethod, minAmountFor } from './paymentMethodConfig';

/** A row of the method list. For a saved method it includes the fields of the saved card or wallet. */
export interface MethodRow extends Partial<PaymentOption>, Partial<SavedCard>, Partial<Omit<SavedWallet, 'wallet'>> {
  paymentType?: string;
  paymentInstrument?: string;
  isSaved?: boolean;
  /** Set only in the row "Other wallets": the wallets that it opens. */
  otherWallets?: PaymentOption[];
}

export interface MethodSection extends Partial<Omit<PaymentGroup, 'options'>> {
  options: MethodRow[];
  recommendedBanks?: BankOption[];
  allBanks?: BankOption[];
}

export type PaymentSections = Partial<Record<string, MethodSection>>;

interface PlayerMethods {
  installedUPIPackages: string[];
  savedMethods: SavedMethodRef[];
  savedCards: SavedCard[];
  savedWallets: SavedWallet[];
}

const minimumMessage = (name: string | undefined, minAmount: number) =>
  `Min add cash for ${name} is ₹${minAmount} as per RBI guidelines`;

/** Returns the sections of the method list in order: saved methods, then the modes (such as UPI) as configured. */
export function getAvailablePaymentMethods(
  config: PaymentConfig,
  player: PlayerMethods,
  amount: number,
  maxUPIApps = Number.POSITIVE_INFINITY,
): PaymentSections {
  const saved = savedRows(config, player, amount);
  const sections: PaymentSections = saved.length > 0 ? { SAVED: { title: 'Preferred Payment', options: saved } } : {};
  for (const mode of config.paymentModesPosition ?? []) {
    const group = config[mode];
    if (!group?.display) continue;
    const minAmount = minAmountFor(mode, config) ?? 0;
    const isAmountTooLow = !group.disabled && minAmount > amount;
    const isUsable = !group.disabled && !isAmountTooLow;
    sections[mode] = {
      ...group,
      options: isUsable ? rowsOf(mode, config, player.installedUPIPackages, maxUPIApps) : [],
      ...(isAmountTooLow && { msg: minimumMessage(mode, minAmount) }),
    };
  }
  // Saved cards are listed again above the option to add a new one.
  const cards = sections.CARD?.options ?? [];
  const savedCards = saved.filter(({ paymentMethod }) => paymentMethod === 'CARD');
  if (sections.CARD && cards.length > 0) sections.CARD.options = [...savedCards, ...cards];
  return sections;
}

function savedRows(config: PaymentConfig, player: PlayerMethods, amount: number): MethodRow[] {
  return player.savedMethods.flatMap((reference) => {
    const { key, paymentType, paymentInstrument } = reference;
    const card = player.savedCards.find(
      ({ cardFingerprint }) => key === 'cards' && cardFingerprint === paymentInstrument,
    );
    const wallet = player.savedWallets.find((saved) => key === 'wallets' && saved.wallet === paymentInstrument);
    const row: MethodRow = {
      ...getConfigForPaymentMethod(paymentType, paymentInstrument, config),
      ...(card ?? wallet),
      paymentType,
      paymentInstrument,
      isSaved: true,
    };
    const isRemoved = (paymentType === 'CARD' && !card) || (paymentType === 'PAYTM' && !wallet?.linked);
    if (isRemoved || !isAllowedMethod(row, paymentType, player.installedUPIPackages)) return [];
    const minAmount = minAmountFor(paymentType in WALLETS ? 'WALLET' : paymentType, config) ?? 0;
    return minAmount > amount ? { ...row, msg: minimumMessage(row.displayName, minAmount), disabled: true } : row;
  });
}

function rowsOf(
  mode: PaymentConfig['paymentModesPosition'][number],
  config: PaymentConfig,
  installedPackages: string[],
  maxUPIApps: number,
): MethodRow[] {
  // Only `allOptions` includes the apps that `addUnlistedApps` has added.
  const options = (mode === 'UPI' ? config.UPI.allOptions : config[mode].options) ?? [];
  const allowed = options.filter((option) => isAllowedMethod(option, mode, installedPackages));
  const isOtherWallet = (option: PaymentOption) => mode === 'WALLET' && Boolean(option.showUnderOtherWallets);
  const rows: MethodRow[] = allowed
    .filter((option) => !isOtherWallet(option))
    .slice(0, mode === 'UPI' ? maxUPIApps : undefined)
    .map((option) => ({ ...option, paymentType: mode }));
  const otherWallets = allowed.filter(isOtherWallet);
  return otherWallets.length > 0 ? [...rows, { paymentMethod: 'OTHER_WALLET', otherWallets }] : rows;
}

/** Whether to show the method on this device. Apps marked as `unknown` were found on it, so they need no check. */
function isAllowedMethod({ OS, pkgId, unknown, display }: MethodRow, mode: string, installedPackages: string[]) {
  if (OS && !OS.includes(system)) return false;
  if (mode === 'UPI' && pkgId && !unknown && !installedPackages.includes(pkgId)) return false;
  return Boolean(display);
}

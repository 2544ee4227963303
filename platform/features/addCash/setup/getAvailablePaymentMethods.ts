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
  /** Only in the last wallet row: the wallets that stay folded. */
  otherWallets?: PaymentOption[];
}

export interface MethodSection extends Partial<Omit<PaymentGroup, 'options'>> {
  options: MethodRow[];
  recommendedBanks?: BankOption[];
  allBanks?: BankOption[];
}

export type PaymentSections = Partial<Record<string, MethodSection>>;

interface Player {
  installedUPIPackages: string[];
  savedMethods: SavedMethodRef[];
  savedCards: SavedCard[];
  savedWallets: SavedWallet[];
}

const PREFERRED = 'Preferred Payment';

const minimumMessage = (name: string | undefined, minAmount: number) =>
  `Min add cash for ${name} is ₹${minAmount} as per RBI guidelines`;

/** Returns the sections of the method list in order: saved methods first, then the modes as configured. */
export function getAvailablePaymentMethods(
  config: PaymentConfig,
  player: Player,
  amount: number,
  maxUPIApps = Number.POSITIVE_INFINITY,
): PaymentSections {
  const saved = savedRows(config, player, amount);
  const sections: PaymentSections = saved.length > 0 ? { SAVED: { title: PREFERRED, options: saved } } : {};
  for (const mode of config.paymentModesPosition ?? []) {
    const group = config[mode];
    if (!group?.display) continue;
    const minAmount = minAmountFor(mode, config) ?? 0;
    const isTooLittle = !group.disabled && minAmount > amount;
    const isUsable = !group.disabled && !isTooLittle;
    sections[mode] = {
      ...group,
      options: isUsable ? rowsOf(mode, config, player.installedUPIPackages, maxUPIApps) : [],
      ...(isTooLittle && { msg: minimumMessage(mode, minAmount) }),
    };
  }
  const cards = sections.CARD?.options ?? [];
  const savedCards = saved.filter(({ paymentMethod }) => paymentMethod === 'CARD');
  if (sections.CARD && cards.length > 0) sections.CARD.options = [...savedCards, ...cards];
  return sections;
}

function savedRows(config: PaymentConfig, player: Player, amount: number): MethodRow[] {
  return player.savedMethods.flatMap((reference) => {
    const { key, paymentType, paymentInstrument } = reference;
    const card = player.savedCards.find((one) => key === 'cards' && one.cardFingerprint === paymentInstrument);
    const wallet = player.savedWallets.find((one) => key === 'wallets' && one.wallet === paymentInstrument);
    const row: MethodRow = {
      ...getConfigForPaymentMethod(paymentType, paymentInstrument, config),
      ...(card ?? wallet),
      paymentType,
      paymentInstrument,
      isSaved: true,
    };
    const isGone = (paymentType === 'CARD' && !card) || (paymentType === 'PAYTM' && !wallet?.linked);
    if (isGone || !isAllowedMethod(row, paymentType, player.installedUPIPackages)) return [];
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
  const options = (mode === 'UPI' ? config.UPI.allOptions : config[mode].options) ?? [];
  const allowed = options.filter((option) => isAllowedMethod(option, mode, installedPackages));
  const isFolded = (option: PaymentOption) => mode === 'WALLET' && Boolean(option.showUnderOtherWallets);
  const rows: MethodRow[] = allowed
    .filter((option) => !isFolded(option))
    .slice(0, mode === 'UPI' ? maxUPIApps : undefined)
    .map((option) => ({ ...option, paymentType: mode }));
  const otherWallets = allowed.filter(isFolded);
  return otherWallets.length > 0 ? [...rows, { paymentMethod: 'OTHER_WALLET', otherWallets }] : rows;
}

function isAllowedMethod({ OS, pkgId, unknown, display }: MethodRow, mode: string, installedPackages: string[]) {
  if (OS && !OS.includes(system)) return false;
  if (mode === 'UPI' && pkgId && !unknown && !installedPackages.includes(pkgId)) return false;
  return Boolean(display);
}

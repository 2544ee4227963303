import type { PaymentConfig } from '@/platform/core/remoteConfig/configRecords';
import { isWhole, typedAmount } from '@/platform/core/utils/amounts';
import type { AppliedPromo } from './promo/promoOutcome';
import type { AddCashSetup, OfferPack, PaymentChoice } from './records';
import type { AddCashEntry } from './routes';
import type { LoadedPacks, PackType } from './stepProps';

/** The state of add cash while it is open. Never holds the full number or the CVV of a card. */
export interface AddCashScreenState {
  /** True on the amount step, false on the method step. */
  isShowAddCash: boolean;
  /** As typed: digits, with an optional decimal point and paise, or "". */
  amount: string;
  amountEdited: boolean;
  /** Players in the experiment see no pack cards, only what their own amount is worth. The flag may arrive late. */
  hasSinglePack: boolean;
  lastAmountSelectedAction?: 'Pack' | 'Custom';
  selectedPackType?: PackType;
  /** The last pack chosen. It applies only while `amount` still matches it. */
  currentBreakdownDetails?: OfferPack;
  loadedPacks?: LoadedPacks;
  /** Suggested instead of the last used method; null to suggest none, for example after a failed payment. */
  suggestedMethod?: PaymentChoice | null;
  /** The amount was already tracked as confirmed, when the player continued to the methods. */
  isAmountConfirmed: boolean;
  /** A saved card picked on the amount step that still needs its CVV, which the method step asks for. */
  cardAwaitingCvv?: string;
  /** The message at the top of the screen. */
  notice: string;
  /** "Change" once the player has asked for a method other than the suggested one. */
  paymentRoute: 'Auto' | 'Change';

  /** The amounts to choose from. Only the classic add cash uses this field and the ones below. */
  allAmounts: number[];
  /** The amount was raised with the "+" button, not typed. */
  isRaised?: boolean;
  coupon?: AppliedPromo;
  /** Why the pay button or the amount was refused; each refusal is a new object. */
  refusal?: Refusal;
}

export interface Refusal {
  of: 'amount' | 'method';
  message: string;
}

export const initialState: AddCashScreenState = {
  isShowAddCash: true,
  amount: '',
  amountEdited: false,
  hasSinglePack: false,
  isAmountConfirmed: false,
  notice: '',
  paymentRoute: 'Auto',
  allAmounts: [],
};

const MIN_AMOUNT = 25;

/** Returns what the player is short of, in whole rupees; undefined if add cash was not opened for a shortfall. */
export function shortfallOf({ delta_amount }: AddCashEntry): number | undefined {
  const shortfall = Math.ceil(Number(delta_amount));
  return shortfall > 0 ? shortfall : undefined;
}

export function minAmountOf(entry: AddCashEntry, setup?: AddCashSetup, config?: PaymentConfig): number {
  return shortfallOf(entry)
    ? Number(setup?.minAddCashDelta ?? config?.minDeltaAmountLimit ?? MIN_AMOUNT)
    : Number(setup?.minAddCash ?? config?.minAddCashLimit ?? MIN_AMOUNT);
}

/** Returns the amount that a link or another screen asked for; undefined unless it is in whole rupees. */
export function requestedAmount({ amount }: AddCashEntry): string | undefined {
  const requested = typedAmount(String(amount ?? '')) ?? '';
  return Number(requested) && isWhole(requested) ? requested : undefined;
}

/** Returns the amount to prefill. */
export function firstAmount(entry: AddCashEntry, setup: AddCashSetup, config: PaymentConfig): string {
  const minAmount = minAmountOf(entry, setup, config);
  const shortfall = shortfallOf(entry);
  if (shortfall) return String(Math.max(shortfall, minAmount));
  const requested = requestedAmount(entry);
  if (requested) return requested;
  const { isFirstTimeUser, lastSuccessfullAddCash } = setup;
  const usual = isFirstTimeUser ? config.defaultAmount : (lastSuccessfullAddCash ?? config.defaultAmount);
  const amount = Math.max(Math.floor(Number(usual)) || 0, minAmount);
  return amount > 0 ? String(amount) : '';
}

/** Only whole rupees can be added. */
export const isAmountIn = (amount: string, min: number, max: number) =>
  amount !== '' && isWhole(amount) && Number(amount) >= min && Number(amount) <= max;

import type { PaymentConfig } from '@/platform/core/remoteConfig/configRecords';
import { isWhole, typedAmount } from '@/platform/core/utils/amounts';
import type { AppliedPromo } from './promo/promoOutcome';
import type { AddCashSetup, OfferPack, PaymentChoice } from './records';
import type { AddCashEntry } from './routes';
import type { LoadedPacks, PackType } from './stepProps';

/** What the player has entered and chosen while add cash is open. Never holds the full number or the CVV of a card. */
export interface AddCashScreenState {
  /** True on the amount step, false on the method step. */
  isShowAddCash: boolean;
  /** As typed: digits, with an optional decimal point and paise, or "". */
  amount: string;
  /** The player has typed an amount, or raised it with "+". Stays true if they choose a pack afterwards. */
  amountEdited: boolean;
  /** The player is in an A/B test that shows no packs to choose from, only what the typed amount is worth. */
  hasSinglePack: boolean;
  lastAmountSelectedAction?: 'Pack' | 'Custom';
  selectedPackType?: PackType;
  /** What the server gives for the amount. May belong to an earlier `amount`, so use `breakdown` of `DepositDraft`. */
  currentBreakdownDetails?: OfferPack;
  loadedPacks?: LoadedPacks;
  /** Replaces the last used method on the pay button. Null shows none, for example after a failed payment. */
  suggestedMethod?: PaymentChoice | null;
  /** Analytics has an amount from when the player continued to the methods. They may have changed it since. */
  isAmountConfirmed: boolean;
  /** The fingerprint of a saved card whose CVV the method step has to ask for. */
  cardAwaitingCvv?: string;
  /** The message at the top of the screen. */
  notice: string;
  /** "Change" once a player with the classic wallet has asked for a method other than the suggested one. */
  paymentRoute: 'Auto' | 'Change';

  /** The amounts to choose from. Only the classic wallet uses this field and the ones below. */
  allAmounts: number[];
  /** The amount was raised with the "+" button. Like a suggested one, it is selected when its field gets the focus. */
  isRaised?: boolean;
  coupon?: AppliedPromo;
  /** Why the player cannot pay or continue. Each refusal is a new object, so that the message shakes again. */
  refusal?: Refusal;
}

export interface Refusal {
  /** The part of the screen that shows the message. */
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

/** Returns how many whole rupees the player lacks for a game; undefined if add cash was not opened for that reason. */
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
  const suggested = isFirstTimeUser ? config.defaultAmount : (lastSuccessfullAddCash ?? config.defaultAmount);
  const amount = Math.max(Math.floor(Number(suggested)) || 0, minAmount);
  return amount > 0 ? String(amount) : '';
}

/** Whether the amount can be deposited: whole rupees between `min` and `max`. */
export const isAmountIn = (amount: string, min: number, max: number) =>
  amount !== '' && isWhole(amount) && Number(amount) >= min && Number(amount) <= max;

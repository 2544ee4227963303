import { sendCTEvent } from '@/platform/core/analytics/sendCTEvent';
import { trackAnalyticsEvent } from '@/platform/core/analytics/trackAnalyticsEvent';
import { AddCashEvents } from '../AddCashEvents';
import { AddCashEventsCT } from '../AddCashEventsCT';
import type { DepositDraft } from '../depositDraft';
import { commonProperties } from '../events';
import type { AmountStepProps } from '../stepProps';

/** Analytics events that only the classic add cash sends. */

/** Where the player comes from, and whether this is a first deposit. */
type Origin = Pick<AmountStepProps, 'entry' | 'userType'>;

const payment_experiment = 'NEW';
const originProperties = ({ entry: { src, from_screen }, userType }: Origin) => ({
  userType,
  src,
  from_screen,
  payment_experiment,
});

export const trackAmountRaised = (origin: Origin, additionalAmount: number, finalAmount: number) =>
  sendCTEvent(AddCashEventsCT.AMOUNT_SELECT, { additionalAmount, finalAmount, ...originProperties(origin) });

export const trackPromoPageOpened = (origin: Origin) =>
  sendCTEvent(AddCashEventsCT.ALL_OFFER_CLICK, originProperties(origin));

/** Tracks the result of a promo code. `error_message` says why it was refused; undefined if it was applied. */
export function trackPromoResult({ entry, userType }: Origin, promocode: string, error_message?: string) {
  const { src, from_screen } = entry;
  const status = error_message === undefined ? 'success' : 'failure';
  const properties = { promocode, status, error_message, userType, payment_experiment };
  const event = status === 'success' ? AddCashEvents.MPF_PROMO_APPLY_SUCCESS : AddCashEvents.MPF_PROMO_APPLY_FAILED;
  trackAnalyticsEvent('ADD_CASH', event, { ...properties, route: from_screen });
  sendCTEvent(AddCashEventsCT.PROMO_APPLY, { ...properties, src, from_screen });
}

/** Called when the player asks for another payment method than the suggested one. */
export function trackChangeMode(deposit: DepositDraft) {
  const { paymentType, data } = deposit.lastPaymentData ?? {};
  const subcategory = data && 'paymentInstrument' in data ? data.paymentInstrument : undefined;
  sendCTEvent(AddCashEventsCT.CHANGE_MODE, { instrument: paymentType, subcategory, ...commonProperties(deposit) });
}

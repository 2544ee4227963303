import type { AddCashScreenState } from './AddCashScreenState';
import { isKycNeeded } from './gates';
import type { CouponType } from './payment/GetJuspayInitiate';
import { type Offer, offerInForce } from './promo/promoOutcome';
import type { AddCashSetup, OfferPack, PaymentChoice } from './records';
import type { AddCashEntry } from './routes';
import { type OfferValues, offerValuesFor } from './setup/addCashSetup';
import type { PackType } from './stepProps';

/** What the pay button would deposit now. Stored with unfinished payments, so its field names must not change. */
export interface DepositDraft {
  entry: AddCashEntry;
  /** "FTU": the player has never added cash. */
  userType: 'FTU' | 'RU';
  amount: string;
  amountEdited: boolean;
  lastAmountSelectedAction?: 'Pack' | 'Custom';
  selectedPackType?: PackType;
  offer: OfferValues;
  offerId?: string;
  offerType?: string;
  /** The applied promo code. */
  couponCode?: string;
  /** 1: the code has its own offer, 2: it has only a message. */
  couponCodeType?: CouponType;
  kycRequired: boolean;
  /** What the server gives for the amount. The classic wallet has none. */
  breakdown?: OfferPack;
  /** The method to pay with. */
  lastPaymentData?: PaymentChoice;
  paymentRoute: AddCashScreenState['paymentRoute'];
}

const NO_OFFER: Offer = { packOfferCashConfig: [] };

/** Returns the offer in force: that of the applied promo code, if it has one. */
export const currentOffer = ({ coupon }: AddCashScreenState, setup: Offer = NO_OFFER) => offerInForce(setup, coupon);

/** Derives the deposit from what the player has entered. `setup` is undefined until it has loaded. */
export function depositDraft(entry: AddCashEntry, state: AddCashScreenState, setup?: AddCashSetup): DepositDraft {
  const { amount, currentBreakdownDetails: pack, suggestedMethod, coupon } = state;
  const { packOfferCashConfig, packOfferId } = currentOffer(state, setup);
  return {
    entry,
    userType: setup?.isFirstTimeUser ? 'FTU' : 'RU',
    amount,
    amountEdited: state.amountEdited,
    lastAmountSelectedAction: state.lastAmountSelectedAction,
    selectedPackType: state.selectedPackType,
    offer: offerValuesFor(Number(amount), packOfferCashConfig),
    offerId: packOfferId,
    offerType: setup?.offerType,
    couponCode: coupon?.code,
    couponCodeType: coupon && (coupon.isInternal ? 1 : 2),
    kycRequired: setup !== undefined && isKycNeeded(setup, Number(amount)),
    // The pack may belong to an earlier amount. A single pack needs no check: it was calculated for the amount typed,
    // and the amount step removes it when that changes.
    breakdown: state.hasSinglePack || pack?.transactionAmount === Number(amount) ? pack : undefined,
    // Null means that no method is suggested.
    lastPaymentData: suggestedMethod === undefined ? setup?.lastPaymentData : (suggestedMethod ?? undefined),
    paymentRoute: state.paymentRoute,
  };
}

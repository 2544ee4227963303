import type { AddCashScreenState } from './AddCashScreenState';
import { isKycNeeded } from './gates';
import type { CouponType } from './payment/GetJuspayInitiate';
import { type Offer, offerInForce } from './promo/promoOutcome';
import type { AddCashDetails, AddCashSetup, PaymentChoice } from './records';
import type { AddCashEntry } from './routes';
import { type OfferValues, offerValuesFor } from './setup/addCashSetup';
import type { PackType } from './stepProps';

/** What a press would pay now, and how the player came to it: for the payment, and for the reports. */
export interface AddCashFacts {
  entry: AddCashEntry;
  /** "FTU" has never added cash. */
  userType: 'FTU' | 'RU';
  amount: string;
  amountEdited: boolean;
  lastAmountSelectedAction?: 'Pack' | 'Custom';
  selectedPackType?: PackType;
  offer: OfferValues;
  offerId?: string;
  offerType?: string;
  /** A promo code that is applied. */
  couponCode?: string;
  couponCodeType?: CouponType;
  kycRequired: boolean;
  /** The pack for the amount: without it nothing can be paid. */
  breakdown?: AddCashDetails;
  lastPaymentData?: PaymentChoice;
  paymentRoute: AddCashScreenState['paymentRoute'];
}

const NO_OFFER: Offer = { packOfferCashConfig: [] };

/** The offer that counts now. */
export const offerNow = ({ coupon }: AddCashScreenState, setup: Offer = NO_OFFER) => offerInForce(setup, coupon);

/** `setup` is missing until the servers have answered. */
export function addCashFacts(entry: AddCashEntry, state: AddCashScreenState, setup?: AddCashSetup): AddCashFacts {
  const { amount, currentBreakdownDetails: pack, chosenMethod, coupon } = state;
  const { packOfferCashConfig, packOfferId } = offerNow(state, setup);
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
    // A single pack is meant for the amount, though its own may differ by a paisa.
    breakdown: state.hasSinglePack || pack?.transactionAmount === Number(amount) ? pack : undefined,
    lastPaymentData: chosenMethod === undefined ? setup?.lastPaymentData : (chosenMethod ?? undefined),
    paymentRoute: state.paymentRoute,
  };
}

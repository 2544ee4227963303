import type { ApiResult } from '@/platform/core/http/ApiResult';
import { proofByFlag, verdictOn } from '@/platform/core/http/verdictOn';
import { validFields } from '@/platform/core/utils/validFields';
import { languagesJson } from '@/platform/i18n/languagesJson';
import type { PromoCheck } from '../calls';
import type { AddCashSetup } from '../records';
import { formatePackOfferCash } from '../setup/addCashSetup';

/** A promo code that is applied to the deposit. */
export interface AppliedPromo {
  code: string;
  offerMsg?: string;
  /** The code has its own offer, described by the fields below. It replaces the usual one until the code is removed. */
  isInternal: boolean;
  addCashOfferBreakupList?: PromoCheck['addCashOfferBreakupList'];
  offerText?: string;
  offerId?: string;
}

/** What has happened to a promo code that the player wanted to apply or remove. */
export type PromoOutcome =
  | AppliedPromo
  | { code: string; errorMsg: string }
  /** The code was removed. */
  | { code: undefined };

/** The types of promo codes in `PromoCheck`: "internal" ones have their own offer, "external" ones only a message. */
const INTERNAL = 1;
const EXTERNAL = 2;

/** The model for `validFields`: a sample value for each field. */
const CHECK_MODEL = { type: 0, offerMsg: '', offerText: '', offerId: '', errorMsg: '' };

/** Whether the server has accepted or refused a code. The response has no envelope, only its own flag. */
export const verdictOnPromo = (reply: ApiResult<PromoCheck>) =>
  verdictOn(reply, ({ isOfferAvailable }: PromoCheck) => proofByFlag(isOfferAvailable));

export function promoOutcome(code: string, reply: ApiResult<PromoCheck>): PromoOutcome {
  const failed = { code, errorMsg: languagesJson.getValue('errorMessage', 'error') };
  const { verdict, words: message } = verdictOnPromo(reply);
  const { type, offerMsg, offerText, offerId, errorMsg } = validFields(CHECK_MODEL, reply.body) ?? {};
  // `message` is empty after a server error, even if the response has an `errorMsg`: that is not for the player.
  if (!reply.success || verdict !== 'accepted') return { code, errorMsg: (message && errorMsg) || failed.errorMsg };
  const { addCashOfferBreakupList } = reply.body;
  if (type === INTERNAL) return { code, isInternal: true, offerMsg, addCashOfferBreakupList, offerText, offerId };
  return type === EXTERNAL ? { code, isInternal: false, offerMsg } : failed;
}

/** Whether an applied code has ended. `{ status: { success: false } }` refuses only the request, not the code. */
export function hasPromoEnded(reply: ApiResult<PromoCheck>): boolean {
  if (verdictOnPromo(reply).verdict !== 'refused') return false;
  const { isOfferAvailable, errorMsg } = reply.body as PromoCheck;
  return isOfferAvailable === false || Boolean(errorMsg);
}

export type Offer = Pick<AddCashSetup, 'packOfferCashConfig' | 'packOfferId' | 'packOfferTxt'>;

/** Returns the offer that applies now: that of the promo code, if it has one, otherwise the usual one. */
export function offerInForce(usualOffer: Offer, promo?: PromoOutcome): Offer {
  if (!promo || !('isInternal' in promo) || !promo.isInternal) return usualOffer;
  const { addCashOfferBreakupList, offerId, offerText } = promo;
  return {
    packOfferCashConfig: formatePackOfferCash(addCashOfferBreakupList),
    packOfferId: offerId,
    packOfferTxt: offerText,
  };
}

import type { ApiResult } from '@/platform/core/http/ApiResult';
import { proofByFlag, verdictOn } from '@/platform/core/http/verdictOn';
import { validFields } from '@/platform/core/utils/validFields';
import { languagesJson } from '@/platform/i18n/languagesJson';
import type { PromoCheck } from '../calls';
import type { AddCashSetup } from '../records';
import { formatePackOfferCash } from '../setup/addCashSetup';

/** An applied promo code. */
export interface AppliedPromo {
  code: string;
  offerMsg?: string;
  /** An internal code has its own offer, which replaces the one in force until the code is removed. */
  isInternal: boolean;
  addCashOfferBreakupList?: PromoCheck['addCashOfferBreakupList'];
  offerText?: string;
  offerId?: string;
}

/** The result of checking or removing a promo code. The screen that shows the codes stores the applied one. */
export type PromoOutcome =
  | AppliedPromo
  | { code: string; errorMsg: string }
  /** The code was removed. */
  | { code: undefined };

const INTERNAL = 1;
const EXTERNAL = 2;

const CHECK = { type: 0, offerMsg: '', offerText: '', offerId: '', errorMsg: '' };

/** The response has no envelope, so `isOfferAvailable` says whether the code was accepted. */
export const verdictOnPromo = (reply: ApiResult<PromoCheck>) =>
  verdictOn(reply, ({ isOfferAvailable }: PromoCheck) => proofByFlag(isOfferAvailable));

export function promoOutcome(code: string, reply: ApiResult<PromoCheck>): PromoOutcome {
  const failed = { code, errorMsg: languagesJson.getValue('errorMessage', 'error') };
  const { verdict, words } = verdictOnPromo(reply);
  const { type, offerMsg, offerText, offerId, errorMsg } = validFields(CHECK, reply.body) ?? {};
  // A refusal may have no reason. A server error never has one that is meant for the player.
  if (!reply.success || verdict !== 'accepted') return { code, errorMsg: (words && errorMsg) || failed.errorMsg };
  const { addCashOfferBreakupList } = reply.body;
  if (type === INTERNAL) return { code, isInternal: true, offerMsg, addCashOfferBreakupList, offerText, offerId };
  return type === EXTERNAL ? { code, isInternal: false, offerMsg } : failed;
}

/** Whether an applied code is no longer valid. Unclear responses, and errors about the request itself, don't count. */
export function hasPromoEnded(reply: ApiResult<PromoCheck>): boolean {
  if (verdictOnPromo(reply).verdict !== 'refused') return false;
  const { isOfferAvailable, errorMsg } = reply.body as PromoCheck;
  return isOfferAvailable === false || Boolean(errorMsg);
}

export type Offer = Pick<AddCashSetup, 'packOfferCashConfig' | 'packOfferId' | 'packOfferTxt'>;

/** Returns the offer in force: the applied code's, if it has its own. */
export function offerInForce(own: Offer, applied?: PromoOutcome): Offer {
  if (!applied || !('isInternal' in applied) || !applied.isInternal) return own;
  const { addCashOfferBreakupList, offerId, offerText } = applied;
  return {
    packOfferCashConfig: formatePackOfferCash(addCashOfferBreakupList),
    packOfferId: offerId,
    packOfferTxt: offerText,
  };
}

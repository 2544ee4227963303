import type { ApiResult } from '@/platform/core/http/ApiResult';
import { proofByFlag, verdictOn } from '@/platform/core/http/verdictOn';
import { fitted } from '@/platform/core/utils/fitted';
import { languagesJson } from '@/platform/i18n/languagesJson';
import type { PromoCheck } from '../calls';
import type { AddCashSetup } from '../records';
import { formatePackOfferCash } from '../setup/addCashSetup';

/** A promo code in force. */
export interface AppliedPromo {
  code: string;
  offerMsg?: string;
  /** With an offer of our own come its ranges: they count in place of those in force, until the code is removed. */
  isInternal: boolean;
  addCashOfferBreakupList?: PromoCheck['addCashOfferBreakupList'];
  offerText?: string;
  offerId?: string;
}

/** What became of a promo code; the screen that shows the codes keeps the one in force. */
export type PromoOutcome =
  | AppliedPromo
  | { code: string; errorMsg: string }
  /** Removed. */
  | { code: undefined };

const INTERNAL = 1;
const EXTERNAL = 2;

const CHECK = { type: 0, offerMsg: '', offerText: '', offerId: '', errorMsg: '' };

/** The check stands in no envelope: whether there is an offer is its word of success. */
export const verdictOnPromo = (reply: ApiResult<PromoCheck>) =>
  verdictOn(reply, ({ isOfferAvailable }: PromoCheck) => proofByFlag(isOfferAvailable));

export function promoOutcome(code: string, reply: ApiResult<PromoCheck>): PromoOutcome {
  const failed = { code, errorMsg: languagesJson.getValue('errorMessage', 'error') };
  const { verdict, words } = verdictOnPromo(reply);
  const { type, offerMsg, offerText, offerId, errorMsg } = fitted(CHECK, reply.body) ?? {};
  // A refusal without a reason is one all the same; a server that has broken down has none for the player.
  if (!reply.success || verdict !== 'accepted') return { code, errorMsg: (words && errorMsg) || failed.errorMsg };
  const { addCashOfferBreakupList } = reply.body;
  if (type === INTERNAL) return { code, isInternal: true, offerMsg, addCashOfferBreakupList, offerText, offerId };
  return type === EXTERNAL ? { code, isInternal: false, offerMsg } : failed;
}

/** Only the check's own word ends a code: an unclear answer takes none away, nor does one that is about the question. */
export function hasEnded(reply: ApiResult<PromoCheck>): boolean {
  if (verdictOnPromo(reply).verdict !== 'refused') return false;
  const { isOfferAvailable, errorMsg } = reply.body as PromoCheck;
  return isOfferAvailable === false || Boolean(errorMsg);
}

export type Offer = Pick<AddCashSetup, 'packOfferCashConfig' | 'packOfferId' | 'packOfferTxt'>;

/** The offer that counts: while a code with an offer of its own is applied, that one. */
export function offerInForce(own: Offer, applied?: PromoOutcome): Offer {
  if (!applied || !('isInternal' in applied) || !applied.isInternal) return own;
  const { addCashOfferBreakupList, offerId, offerText } = applied;
  return {
    packOfferCashConfig: formatePackOfferCash(addCashOfferBreakupList),
    packOfferId: offerId,
    packOfferTxt: offerText,
  };
}

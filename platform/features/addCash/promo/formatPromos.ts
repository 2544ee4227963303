import { recordsIn } from '@/platform/core/utils/recordsIn';
import type { PromoReply } from '../calls';

export interface PromoEntry extends PromoReply {
  code: string;
}

/** Without its code a promo cannot be applied. */
export const formatPromos = (promos?: PromoReply[]): PromoEntry[] =>
  recordsIn(promos).flatMap(({ code, offer, description, details, img }) =>
    code ? { code, offer, description, details, img } : [],
  );

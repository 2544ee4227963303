import type { PromoReply } from './calls';

export interface PromoEntry extends PromoReply {
  code: string;
}

/** Without its code a promo cannot be applied. */
export const formatPromos = (promos: PromoReply[] = []): PromoEntry[] =>
  promos.flatMap(({ code, offer, description, details, img }) =>
    code ? { code, offer, description, details, img } : [],
  );

import { fitted } from '@/platform/core/utils/fitted';
import type { PromoReply } from '../calls';

export interface PromoEntry extends PromoReply {
  code: string;
}

const PROMO = { code: '', offer: '', description: '', details: [''], img: '' };

/** Without its code a promo cannot be applied. */
export const formatPromos = (promos?: PromoReply[]): PromoEntry[] =>
  (fitted([PROMO], promos) ?? []).filter(({ code }) => code);

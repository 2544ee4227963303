import { validFields } from '@/platform/core/utils/validFields';
import type { PromoReply } from '../calls';

export interface PromoEntry extends PromoReply {
  code: string;
}

const PROMO_MODEL = { code: '', offer: '', description: '', details: [''], img: '' };

/** Checks the server's list of promo codes. Leaves out entries without a code, as they cannot be applied. */
export const formatPromos = (promos?: PromoReply[]): PromoEntry[] =>
  (validFields([PROMO_MODEL], promos) ?? []).filter(({ code }) => code);

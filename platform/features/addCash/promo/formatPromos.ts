import { validFields } from '@/platform/core/utils/validFields';
import type { PromoReply } from '../calls';

export interface PromoEntry extends PromoReply {
  code: string;
}

const PROMO = { code: '', offer: '', description: '', details: [''], img: '' };

/** Leaves out promos without a code, as they cannot be applied. */
export const formatPromos = (promos?: PromoReply[]): PromoEntry[] =>
  (validFields([PROMO], promos) ?? []).filter(({ code }) => code);

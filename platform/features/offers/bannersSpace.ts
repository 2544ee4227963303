import { normalize } from '@/platform/core/theme/normalize';

export const BANNERS_HEIGHT = normalize(86);
/** Reserved from the start, so that the battles below don't move. */
export const bannersSpace = { height: BANNERS_HEIGHT + 16 };

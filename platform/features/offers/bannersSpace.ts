import { normalize } from '@/platform/core/theme/normalize';

/** The height of the banners at the top of the lobby. */
export const BANNERS_HEIGHT = normalize(86);
/** The space for them, reserved before they load, so that the battles below don't move. 16 is their padding. */
export const bannersSpace = { height: BANNERS_HEIGHT + 16 };

import { normalize } from '@/platform/core/theme/normalize';

export const BANNERS_HEIGHT = normalize(86);
/** There from the first picture on, so that the battles below stay where they are. */
export const bannersRoom = { height: BANNERS_HEIGHT + 16 };

import { normalize } from '@/platform';

export const TOP_ROW_TOP = normalize(12);
export const TOP_ROW_ICON = normalize(36);
export const TOP_ROW_BOTTOM = TOP_ROW_TOP + TOP_ROW_ICON;

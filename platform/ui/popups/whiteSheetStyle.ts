import type { ViewStyle } from 'react-native';
import { THEME } from '@/platform/core/theme/THEME';
import { darkSheetStyle } from './darkSheetStyle';

/** `darkSheetStyle` in the colour of white cards. Its content uses `THEME.onWhite`. */
export const whiteSheetStyle: ViewStyle = { ...darkSheetStyle, backgroundColor: THEME.onWhite.card };

import type { ViewStyle } from 'react-native';
import { THEME } from '@/platform/core/theme/THEME';
import { darkSheetStyle } from './darkSheetStyle';

/** The usual style of white sheets. Their content uses the colours of `THEME.onWhite`. */
export const whiteSheetStyle: ViewStyle = { ...darkSheetStyle, backgroundColor: THEME.onWhite.card };

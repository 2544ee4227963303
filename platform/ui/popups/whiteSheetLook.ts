import type { ViewStyle } from 'react-native';
import { THEME } from '@/platform/core/theme/THEME';
import { sheetLook } from './sheetLook';

/** The same with the white card's colour; what is in it draws with `THEME.onWhite`. */
export const whiteSheetLook: ViewStyle = { ...sheetLook, backgroundColor: THEME.onWhite.card };

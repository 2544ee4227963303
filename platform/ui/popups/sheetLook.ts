import type { ViewStyle } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';

/** Of every dark sheet, whatever is in it. */
export const sheetLook: ViewStyle = {
  backgroundColor: THEME.sheet,
  borderTopLeftRadius: normalize(16),
  borderTopRightRadius: normalize(16),
};

import type { ViewStyle } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';

/** The usual style of dark sheets. */
export const darkSheetStyle: ViewStyle = {
  backgroundColor: THEME.sheet,
  borderTopLeftRadius: normalize(16),
  borderTopRightRadius: normalize(16),
};

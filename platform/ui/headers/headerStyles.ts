import { StyleSheet } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';

/** The common styles of the headers in this folder. */
export const headerStyles = StyleSheet.create({
  title: { color: COLORS.white, flex: 1, fontFamily: FONTS.semiBold, fontSize: normalize(14) },
});

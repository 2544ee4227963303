// Currently unused. New code defines its own styles, with sizes from `normalize`.

import { StyleSheet, type TextStyle } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';

const [S, M, L] = [10, 16, 20];
const font = (fontSize: number, lineHeight: number): TextStyle => ({
  fontFamily: FONTS.regular,
  fontSize,
  lineHeight,
});

export const layoutStyles = StyleSheet.create({
  flexRow_0: { flex: 0, flexDirection: 'row' },
  flexRow_1: { flex: 1, flexDirection: 'row' },
  flexCol_0: { flex: 0, flexDirection: 'column' },
  flexCol_1: { flex: 1, flexDirection: 'column' },
  flexRowWrap: { flexDirection: 'row', flexWrap: 'wrap' },
  padding_S: { padding: S },
  padding_M: { padding: M },
  padding_L: { padding: L },
  paddingHor_S: { paddingHorizontal: S },
  paddingHor_M: { paddingHorizontal: M },
  paddingHor_L: { paddingHorizontal: L },
  paddingVer_S: { paddingVertical: S },
  paddingVer_M: { paddingVertical: M },
  paddingVer_L: { paddingVertical: L },
  margin_S: { margin: S },
  margin_M: { margin: M },
  margin_L: { margin: L },
  marginHor_S: { marginHorizontal: S },
  marginHor_M: { marginHorizontal: M },
  marginHor_L: { marginHorizontal: L },
  marginVer_S: { marginVertical: S },
  marginVer_M: { marginVertical: M },
  marginVer_L: { marginVertical: L },
  center: { alignItems: 'center', justifyContent: 'center' },
  bottom: { alignItems: 'flex-end', justifyContent: 'flex-end' },
  headerFont: { fontSize: 16 },
  xSmallFont: font(7, 9),
  mSmallFont: font(9, 11),
  smallFont: font(10, 12),
  normalFont: font(12, 14),
  largeFont: font(14, 16),
  xlargeFont: font(16, 18),
  xxlargeFont: font(18, 20),
  xxxlargeFont: font(20, 24),
  xxxxlargeFont: font(22, 26),
});

import { StyleSheet } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';

/** The look that the forms of the login share. */
export const formStyles = StyleSheet.create({
  title: { textAlign: 'center' },
  subtitle: { marginTop: normalize(4), textAlign: 'center' },
  field: {
    alignItems: 'center',
    backgroundColor: COLORS.white18,
    borderColor: COLORS.white2,
    borderRadius: normalize(14),
    borderWidth: 1.5,
    flexDirection: 'row',
    height: normalize(54),
    marginTop: normalize(16),
    paddingHorizontal: normalize(16),
  },
  focused: { borderColor: '#A78BFA' },
  wrong: { borderColor: COLORS.contestRed },
  input: {
    color: COLORS.white,
    flex: 1,
    fontFamily: FONTS.regular,
    fontSize: normalize(15),
    height: '100%',
    includeFontPadding: false,
    minWidth: 0,
    padding: 0,
  },
  error: { color: COLORS.contestRed, marginTop: normalize(8), textAlign: 'center' },
  button: { borderRadius: normalize(14), marginTop: normalize(16), minHeight: normalize(52), overflow: 'hidden' },
  disabledLabel: { color: COLORS.white5, fontFamily: FONTS.semiBold, fontSize: normalize(16) },
});

export const SPINNER_COLOR = '#000';

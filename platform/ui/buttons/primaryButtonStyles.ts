import { StyleSheet } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';

/** The common styles of `PrimaryButton` and `PrimaryButtonWithLoader`. */
export const primaryButtonStyles = StyleSheet.create({
  button: {
    alignItems: 'center',
    backgroundColor: COLORS.primaryColorHighlighted,
    borderRadius: normalize(3),
    flexDirection: 'row',
    justifyContent: 'center',
  },
  disabled: { backgroundColor: COLORS.promoBackground },
  label: {
    color: COLORS.white,
    fontFamily: FONTS.semiBold,
    fontSize: normalize(12),
    marginHorizontal: normalize(6),
    marginVertical: normalize(12),
  },
});

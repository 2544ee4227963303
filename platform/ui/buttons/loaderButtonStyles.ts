import { StyleSheet } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { labelShadow } from '@/platform/core/theme/labelShadow';
import { normalize } from '@/platform/core/theme/normalize';
import type { GradientPair } from './buttonType';

export const GREEN_GRADIENT = COLORS.gradientButtonDefault;
export const DISABLED_GRADIENT: GradientPair = [COLORS.concrete, COLORS.alto2];

/** The styles of `GradientSurface` and of the buttons that are built on it. */
export const loaderButtonStyles = StyleSheet.create({
  button: {
    alignItems: 'center',
    borderRadius: normalize(3),
    flexDirection: 'row',
    justifyContent: 'center',
    overflow: 'hidden',
    paddingVertical: 16,
  },
  label: { ...labelShadow, color: COLORS.white, fontFamily: FONTS.semiBold, fontSize: normalize(16) },
  /** Removes the label's shadow, for white buttons. */
  plain: { textShadowRadius: 0, textShadowColor: 'transparent' },
  loader: { position: 'absolute', right: 20 },
});

/*
 * Draws text in one of the bundled weights and, if asked, in one of the fixed sizes. A size
 * travels from `fontType` through `FONT_SIZES` to the scaled number in `SIZES`, and the result
 * goes to the base `Text`, which also takes care of announcing alerts.
 */
import { FONTS, type FontFamily } from './FONTS';
import { SIZES } from './SIZES';
import { Text, type TextProps } from './Text';

/** The text sizes: `BC_12` is a font size of 12 in the design, scaled to this screen. */
export const fontType = {
  BC_6: 'FONT_SIZE_6',
  BC_7: 'FONT_SIZE_7',
  BC_8: 'FONT_SIZE_8',
  BC_9: 'FONT_SIZE_9',
  BC_10: 'FONT_SIZE_10',
  BC_11: 'FONT_SIZE_11',
  BC_12: 'FONT_SIZE_12',
  BC_13: 'FONT_SIZE_13',
  BC_14: 'FONT_SIZE_14',
  BC_16: 'FONT_SIZE_16',
  BC_18: 'FONT_SIZE_18',
  BC_20: 'FONT_SIZE_20',
  BC_22: 'FONT_SIZE_22',
  BC_24: 'FONT_SIZE_24',
  BC_26: 'FONT_SIZE_26',
  BC_32: 'FONT_SIZE_32',
  BC_36: 'FONT_SIZE_36',
} as const;
export type FontType = (typeof fontType)[keyof typeof fontType];

/**
 * The `Record` type makes a size without an entry a compile error. In a window 393 wide, `BC_14`
 * leads to `SIZES.s_14`, which is 14 * 393 / 360 = 15.28, rounded to 15.
 */
const FONT_SIZES: Record<FontType, number> = {
  FONT_SIZE_6: SIZES.s_6,
  FONT_SIZE_7: SIZES.s_7,
  FONT_SIZE_8: SIZES.s_8,
  FONT_SIZE_9: SIZES.s_9,
  FONT_SIZE_10: SIZES.s_10,
  FONT_SIZE_11: SIZES.s_11,
  FONT_SIZE_12: SIZES.s_12,
  FONT_SIZE_13: SIZES.s_13,
  FONT_SIZE_14: SIZES.s_14,
  FONT_SIZE_16: SIZES.s_16,
  FONT_SIZE_18: SIZES.s_18,
  FONT_SIZE_20: SIZES.s_20,
  FONT_SIZE_22: SIZES.s_22,
  FONT_SIZE_24: SIZES.s_24,
  FONT_SIZE_26: SIZES.s_26,
  FONT_SIZE_32: SIZES.s_32,
  FONT_SIZE_36: SIZES.s_36,
};

export interface TXTextProps extends TextProps {
  /** If not set, the size is taken from `style`. */
  type?: FontType;
  weight?: FontFamily;
  color?: string;
}

export function TXText({ type, weight = FONTS.regular, color = '#fff', style, ...rest }: TXTextProps) {
  const textStyle = { fontFamily: weight, color, ...(type && { fontSize: FONT_SIZES[type] }) };
  // Later styles win, so the caller's `style` overrides the weight, colour and size set here.
  return <Text {...rest} style={[textStyle, style]} />;
}

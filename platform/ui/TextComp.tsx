import { FONTS, type FontFamily } from '@/platform/core/theme/FONTS';
import { Text, type TextProps } from '@/platform/core/theme/Text';

export const FONT_TYPE = {
  basier_circle: FONTS.regular,
  light: FONTS.light,
  regular: FONTS.regular,
  medium: FONTS.medium,
  bold: FONTS.bold,
  semiBold: FONTS.semiBold,
  passion: FONTS.passion,
} as const;

interface Props extends TextProps {
  /** Already scaled with `normalize`. */
  fontSize?: number;
  weight?: FontFamily;
  color?: string;
}

/** An older text component, white by default. New code uses `TXText`, which scales its sizes itself. */
export function TextComp({ fontSize, weight = FONT_TYPE.regular, color = '#fff', style, ...rest }: Props) {
  return <Text {...rest} style={[{ color, fontFamily: weight, fontSize }, style]} />;
}

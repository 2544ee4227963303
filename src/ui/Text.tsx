import type { ReactNode } from 'react';
import { Text as PlainText, type TextProps as PlainTextProps, type StyleProp, type TextStyle } from 'react-native';
import { normalize } from '@/platform';

const FAMILIES = { primary: 'Poppins', secondary: 'Poppins' } as const;
const WEIGHTS = { light: 'Light', regular: 'Regular', medium: 'Medium', semibold: 'SemiBold', bold: 'Bold' } as const;
const COLOR_WORDS: Readonly<Record<string, string | undefined>> = { light: '#ffffff', dark: '#000000' };

export type FontType = keyof typeof FAMILIES;
export type FontWeight = keyof typeof WEIGHTS;

export interface TextProps extends Omit<PlainTextProps, 'style'> {
  children?: ReactNode;
  weight?: FontWeight;
  fontType?: FontType;
  /** The size in the design, which is scaled to the screen. */
  fontSize?: number;
  /** "light", "dark" or a colour. */
  color?: string;
  textAlign?: TextStyle['textAlign'];
  textAlignVertical?: TextStyle['textAlignVertical'];
  flex?: number;
  /** Not scaled, unlike `fontSize`: pass `normalize(20)`. */
  lineHeight?: number;
  includeFontPadding?: boolean;
  style?: StyleProp<TextStyle>;
}

export const getFontInfo = (fontType: FontType = 'primary', weight: FontWeight = 'regular') => ({
  fontFamily: `${FAMILIES[fontType]}-${WEIGHTS[weight]}`,
});

export const getColor = (color: string) => COLOR_WORDS[color] ?? color;

/** The game's text component. Its size follows the screen, not the font size in the device's settings. */
export function Text({
  children,
  weight,
  fontType,
  fontSize = 12,
  color = 'light',
  textAlign,
  textAlignVertical = 'center',
  flex,
  lineHeight,
  includeFontPadding = false,
  style,
  ...rest
}: TextProps) {
  const ownStyle: TextStyle = {
    color: getColor(color),
    includeFontPadding,
    textAlignVertical,
    fontSize: normalize(fontSize),
    ...(textAlign && { textAlign }),
    ...(flex !== undefined && { flex }),
    ...(lineHeight !== undefined && { lineHeight }),
    ...getFontInfo(fontType, weight),
  };
  return (
    <PlainText allowFontScaling={false} {...rest} style={[ownStyle, style]}>
      {children}
    </PlainText>
  );
}

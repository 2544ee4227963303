import { Fragment } from 'react';
import type { ImageStyle, StyleProp, TextStyle } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS, type FontFamily } from '@/platform/core/theme/FONTS';
import { type FontType, fontType, TXText } from '@/platform/core/theme/TXText';
import { VODLogo } from './VODLogo';

const COIN = '#dc#';

interface Props {
  /** "#dc#" stands for the discount credits' coin. */
  text?: string;
  textColor?: string;
  weight?: FontFamily;
  type?: FontType;
  textStyle?: StyleProp<TextStyle>;
  logoStyle?: StyleProp<ImageStyle>;
  /** 0 shows all. */
  numberOfLines?: number;
}

export function TextWithLogo({
  text = '',
  textColor = COLORS.white,
  weight = FONTS.regular,
  type = fontType.BC_14,
  textStyle,
  logoStyle,
  numberOfLines = 0,
}: Props) {
  const pieces = text.split(COIN);
  return (
    <TXText color={textColor} weight={weight} type={type} style={textStyle} numberOfLines={numberOfLines}>
      {pieces.map((piece, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a piece has nothing but its place
        <Fragment key={at}>
          {piece}
          {at < pieces.length - 1 && <VODLogo logoStyle={logoStyle} />}
        </Fragment>
      ))}
    </TXText>
  );
}

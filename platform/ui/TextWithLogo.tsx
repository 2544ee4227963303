import { Fragment } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { system } from '@/device/system';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS, type FontFamily } from '@/platform/core/theme/FONTS';
import { type FontType, fontType, TXText } from '@/platform/core/theme/TXText';
import { VODLogo } from './VODLogo';

const COIN = '#dc#';

interface Props {
  /** "#dc#" is replaced by the discount-credit coin. */
  text?: string;
  textColor?: string;
  weight?: FontFamily;
  type?: FontType;
  textStyle?: StyleProp<TextStyle>;
  logoStyle?: StyleProp<ImageStyle>;
  /** 0 for no limit. */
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
  const look = { color: textColor, weight, type, numberOfLines };
  if (system === 'ios' && numberOfLines === 1) {
    // If the end of a text is cut off, iOS hides the coin in it and then also fails to show other pictures.
    return (
      <View style={[styles.line, textStyle]}>
        {pieces.map((piece, at) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a piece is identified by its position
          <Fragment key={at}>
            {piece !== '' && (
              <TXText {...look} style={styles.piece}>
                {piece}
              </TXText>
            )}
            {at < pieces.length - 1 && <VODLogo logoStyle={logoStyle} />}
          </Fragment>
        ))}
      </View>
    );
  }
  return (
    <TXText {...look} style={textStyle}>
      {pieces.map((piece, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a piece is identified by its position
        <Fragment key={at}>
          {piece}
          {at < pieces.length - 1 && <VODLogo logoStyle={logoStyle} />}
        </Fragment>
      ))}
    </TXText>
  );
}

const styles = StyleSheet.create({
  line: { alignItems: 'center', flexDirection: 'row' },
  piece: { flexShrink: 1 },
});

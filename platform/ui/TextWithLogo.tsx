import { Fragment } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { system } from '@/device/system';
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
  const look = { color: textColor, weight, type, numberOfLines };
  if (system === 'ios' && numberOfLines === 1) {
    // An iPhone hides a coin that is cut off with the end of a text, and then draws other pictures unseen.
    return (
      <View style={[styles.line, textStyle]}>
        {pieces.map((piece, at) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a piece has nothing but its place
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
        // biome-ignore lint/suspicious/noArrayIndexKey: a piece has nothing but its place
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

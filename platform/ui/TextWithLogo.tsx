import { Fragment } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { system } from '@/device/system';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS, type FontFamily } from '@/platform/core/theme/FONTS';
import { type FontType, fontType, TXText } from '@/platform/core/theme/TXText';
import { VODLogo } from './VODLogo';

const COIN_MARKER = '#dc#';

interface Props {
  text?: string;
  textColor?: string;
  weight?: FontFamily;
  type?: FontType;
  textStyle?: StyleProp<TextStyle>;
  logoStyle?: StyleProp<ImageStyle>;
  /** 0 for no limit. */
  numberOfLines?: number;
}

/** A text in which a picture of the discount-credit coin replaces each "#dc#". */
export function TextWithLogo({
  text = '',
  textColor = COLORS.white,
  weight = FONTS.regular,
  type = fontType.BC_14,
  textStyle,
  logoStyle,
  numberOfLines = 0,
}: Props) {
  const pieces = text.split(COIN_MARKER);
  const textProps = { color: textColor, weight, type, numberOfLines };
  if (system === 'ios' && numberOfLines === 1) {
    // If iOS cuts off a text that contains a coin, this and other pictures disappear. So put coins between texts.
    return (
      <View style={[styles.line, textStyle]}>
        {pieces.map((piece, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a piece is identified by its position
          <Fragment key={index}>
            {piece !== '' && (
              <TXText {...textProps} style={styles.piece}>
                {piece}
              </TXText>
            )}
            {index < pieces.length - 1 && <VODLogo logoStyle={logoStyle} />}
          </Fragment>
        ))}
      </View>
    );
  }
  return (
    <TXText {...textProps} style={textStyle}>
      {pieces.map((piece, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a piece is identified by its position
        <Fragment key={index}>
          {piece}
          {index < pieces.length - 1 && <VODLogo logoStyle={logoStyle} />}
        </Fragment>
      ))}
    </TXText>
  );
}

const styles = StyleSheet.create({
  line: { alignItems: 'center', flexDirection: 'row' },
  piece: { flexShrink: 1 },
});

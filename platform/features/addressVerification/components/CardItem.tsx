import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';

interface Props {
  heading: string;
  subHeading?: string;
  /** Marks the field that caused the rejection. */
  isError?: boolean;
  isBold?: boolean;
  /** The state on the document differs from the chosen one; the player may accept it. */
  isStateMisMatch?: boolean;
}

/** One field of a document. */
export const CardItem = ({ heading, subHeading, isError, isBold, isStateMisMatch }: Props) => (
  <View style={styles.item}>
    <TXText type={fontType.BC_10} color={THEME.faintText}>
      {heading}
    </TXText>
    <TXText
      type={isBold ? fontType.BC_16 : fontType.BC_12}
      weight={isBold ? FONTS.bold : FONTS.regular}
      color={isStateMisMatch ? THEME.success : isError ? THEME.danger : THEME.text}
    >
      {subHeading}
    </TXText>
  </View>
);

const styles = StyleSheet.create({ item: { maxWidth: normalize(176) } });

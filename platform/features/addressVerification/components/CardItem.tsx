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
  /** The field is a state that the player did not select, but may accept. It is shown in green. */
  isStateMisMatch?: boolean;
}

/** One field on the picture of an Aadhaar card or voter ID, such as the holder's name. */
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

import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { COLORS } from '@/platform/core/identity/COLORS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Icon } from '@/platform/ui/Icon';

interface Props {
  title?: string;
  /**
   * For errors and documents in review: screen readers announce the text, and the info icon is turned upside down, so
   * that it looks like an exclamation mark.
   */
  isError?: boolean;
  color?: string;
  backgroundColor?: string;
  customStyle?: StyleProp<ViewStyle>;
}

/** A notice with an icon on a tinted background, for the KYC screens. */
export const InfoBox = ({
  title,
  isError,
  color = COLORS.white,
  backgroundColor = COLORS.white10,
  customStyle,
}: Props) => (
  <View style={[styles.box, { backgroundColor }, customStyle]}>
    <View style={isError && styles.turned}>
      <Icon name="info" size={normalize(16)} color={color} />
    </View>
    <TXText role={isError ? 'alert' : undefined} type={fontType.BC_12} color={color} style={styles.text}>
      {title}
    </TXText>
  </View>
);

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    borderRadius: normalize(8),
    flexDirection: 'row',
    gap: normalize(8),
    paddingHorizontal: normalize(12),
    paddingVertical: normalize(8),
  },
  turned: { transform: [{ rotate: '180deg' }] },
  text: { flex: 1 },
});

import { StyleSheet } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';

/** Opens the details of the amount. Shown in the header of the payment methods, under the title. */
export const ViewDetailsLink = ({ onPress }: { onPress: () => void }) => (
  <OpacitySurface onPress={onPress} style={styles.link}>
    <TXText type={fontType.BC_12} color={THEME.success} style={styles.text}>
      View Details
    </TXText>
  </OpacitySurface>
);

const styles = StyleSheet.create({
  // Taller than its text, so that it is easy to tap. The negative margins keep the header's height.
  link: {
    alignSelf: 'flex-start',
    height: 48,
    justifyContent: 'center',
    marginBottom: -normalize(14),
    marginTop: -normalize(14),
    paddingRight: normalize(16),
  },
  text: { textDecorationLine: 'underline' },
});

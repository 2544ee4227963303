import { StyleSheet } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';

/** Shown in the header, under the title. */
export const ViewDetails = ({ onPress }: { onPress: () => void }) => (
  <OpacitySurface onPress={onPress} style={styles.link}>
    <TXText type={fontType.BC_12} color={THEME.accent} style={styles.text}>
      View Details
    </TXText>
  </OpacitySurface>
);

const styles = StyleSheet.create({
  // Higher than its line of text, to be easy to tap.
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

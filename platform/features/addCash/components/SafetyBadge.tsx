import { StyleSheet, View } from 'react-native';
import { normalize, normalizeFraction } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';

/** The words "safe and secure" with a shield, at the right end of add cash's header. */
export const SafetyBadge = () => (
  <View style={styles.badge}>
    <Icon name="shield-check-fill" size={normalize(14)} color={THEME.faintText} />
    <View style={styles.texts}>
      <TXText type={fontType.BC_10} color={THEME.faintText}>
        {languagesJson.getValue('addCash', 'safeAndSecure')}
      </TXText>
      <TXText color={THEME.faintText} style={styles.small}>
        {languagesJson.getValue('addCash', 'trustedBy')}
      </TXText>
    </View>
  </View>
);

const styles = StyleSheet.create({
  // Longer translations wrap here, so that the title stays on one line.
  badge: { flexDirection: 'row', gap: normalize(4), maxWidth: normalize(156) },
  texts: { flexShrink: 1, gap: normalize(2) },
  // `BC_8` is a whole number, with which the text would need two lines on many phones.
  small: { fontSize: normalizeFraction(80, 10) },
});

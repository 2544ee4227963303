import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/platform/core/identity/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Icon } from '@/platform/ui/Icon';

/** A badge in the header of the KYC screens, which assures the player that their documents are safe. */
export const SecureInfo = () => (
  <View style={styles.badge}>
    <Icon name="shield-check-fill" size={normalize(14)} color={COLORS.success} />
    <TXText type={fontType.BC_11} weight={FONTS.medium} color={COLORS.success}>
      Secure
    </TXText>
  </View>
);

const styles = StyleSheet.create({
  badge: {
    alignItems: 'center',
    backgroundColor: COLORS.christi10,
    borderRadius: normalize(12),
    flexDirection: 'row',
    gap: normalize(4),
    paddingHorizontal: normalize(8),
    paddingVertical: normalize(4),
  },
});

import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/platform/core/identity/COLORS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { MoreIcon } from '@/platform/ui/MoreIcon';

/** Assures the player that uploaded documents are kept private. */
export const EncryptedAndSecure = () => (
  <View style={styles.row}>
    <MoreIcon name="lock-simple" size={normalize(14)} color={COLORS.white50} />
    <TXText type={fontType.BC_12} color={COLORS.white50}>
      Encrypted and Secure
    </TXText>
  </View>
);

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(6), justifyContent: 'center' },
});

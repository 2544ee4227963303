import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { MoreIcon } from '@/platform/ui/MoreIcon';

/** Papers are private: nobody shall wonder. */
export const EncryptedAndSecure = () => (
  <View style={styles.row}>
    <MoreIcon name="lock-simple-fill" size={normalize(14)} color={THEME.success} />
    <TXText type={fontType.BC_12} color={THEME.supportingText}>
      Encrypted and Secure
    </TXText>
  </View>
);

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(6), justifyContent: 'center' },
});

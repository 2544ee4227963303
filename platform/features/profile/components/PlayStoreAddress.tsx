import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { MainButton } from '@/platform/ui/MainButton';

/** For the Play Store edition, in which cash games require a verified address. */
export function PlayStoreAddress({ isVerified, onVerify }: { isVerified: boolean; onVerify: () => void }) {
  if (!isVerified)
    return <MainButton title={languagesJson.getValue('profileNew', 'verifyAddress')} onPress={onVerify} />;
  return (
    <View style={styles.row}>
      <Icon name="shield-check-fill" size={normalize(20)} color={THEME.success} />
      <TXText type={fontType.BC_13} color={THEME.success}>
        {languagesJson.getValue('addressVerification', 'addressVerified')}
      </TXText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(12), paddingHorizontal: normalize(16) },
});

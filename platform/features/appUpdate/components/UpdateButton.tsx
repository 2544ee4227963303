import { StyleSheet } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { buttonType } from '@/platform/ui/buttonType';
import { TXButton } from '@/platform/ui/TXButton';
import { startUpdate } from '../startUpdate';

export const UpdateButton = () => (
  <TXButton
    isEnabled
    buttonType={buttonType.GREEN}
    text={languagesJson.getValue('appUpdate', 'updateNow')}
    onPress={startUpdate}
    containerStyle={styles.button}
    style={styles.label}
  />
);

const styles = StyleSheet.create({
  button: { alignSelf: 'stretch', borderRadius: normalize(24), minHeight: Math.max(normalize(48), 48) },
  label: { fontFamily: FONTS.semiBold, fontSize: normalize(16) },
});

import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { CdnImages } from '@/platform/ui/CdnImages';
import { Image } from '@/platform/ui/Image';

/** Shows the app's certificates after the payment methods, or at the bottom if the list is short. */
export const PaymentFooter = () => (
  <View style={styles.footer}>
    <TXText type={fontType.BC_12} color={THEME.supportingText}>
      {languagesJson.getValue('addCash', 'trustFactorLabel')}
    </TXText>
    <Image aria-hidden source={{ uri: CdnImages.trustImage }} resizeMode="contain" style={styles.marks} />
  </View>
);

const styles = StyleSheet.create({
  footer: {
    alignItems: 'center',
    flexGrow: 1,
    gap: normalize(8),
    justifyContent: 'flex-end',
    paddingTop: normalize(16),
  },
  marks: { height: normalize(40), width: normalize(280) },
});

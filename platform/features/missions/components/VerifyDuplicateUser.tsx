import { StyleSheet, View } from 'react-native';
import { hasScreen, navigate } from '@/platform/core/navigation';
import { KycRoutes } from '@/platform/core/routes/PlatformRoutes';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { CdnImages } from '@/platform/ui/CdnImages';
import { Image } from '@/platform/ui/Image';
import { MainButton } from '@/platform/ui/MainButton';

const KYC_PAGE = KycRoutes.KYC_UPDATE.mobileRoute;

interface Props {
  message: string;
  /** The button's text. */
  bText: string;
}

/** Replaces content that is blocked until the player verifies their identity: the account may be a duplicate. */
export const VerifyDuplicateUser = ({ message, bText }: Props) => (
  <View style={styles.panel}>
    <Image aria-hidden source={{ uri: CdnImages.verifyDuplicateUser }} style={styles.picture} />
    {message !== '' && (
      <TXText type={fontType.BC_14} weight={FONTS.medium} style={styles.message}>
        {message}
      </TXText>
    )}
    {hasScreen(KYC_PAGE) && <MainButton title={bText} onPress={() => navigate(KYC_PAGE)} />}
  </View>
);

const styles = StyleSheet.create({
  panel: { alignItems: 'center', flex: 1, gap: normalize(16), justifyContent: 'center', margin: normalize(60) },
  picture: { height: normalize(64), width: normalize(64) },
  message: { textAlign: 'center' },
});

import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { stringFormatting } from '@/platform/core/utils/texts';
import { textsOf } from '@/platform/i18n/languagesJson';
import { CdnImages } from '@/platform/ui/CdnImages';
import { Image } from '@/platform/ui/Image';

const text = textsOf('influencerSubmission');

interface Props {
  requestId: string;
  /** Whether the applicant has been approved, but doesn't earn anything yet. */
  isInactive: boolean;
  /** When the affiliate starts to earn; empty if unknown. */
  activationDate: string;
}

/** Confirms that the application for the affiliate programme was submitted. */
export const SubmitSuccess = ({ requestId, isInactive, activationDate }: Props) => (
  <View style={styles.page}>
    <Image source={{ uri: CdnImages.success }} style={styles.picture} />
    <TXText role="heading" type={fontType.BC_18} weight={FONTS.semiBold} style={styles.text}>
      {text('successTitle')}
    </TXText>
    <TXText type={fontType.BC_14} color={THEME.supportingText} style={styles.text}>
      {isInactive ? stringFormatting(text('activationSubttile'), [activationDate]) : text('successSubtitle')}
    </TXText>
    <TXText selectable type={fontType.BC_14} weight={FONTS.medium} style={styles.id}>
      {stringFormatting(text('reqId'), [requestId])}
    </TXText>
  </View>
);

const styles = StyleSheet.create({
  page: { alignItems: 'center', flexGrow: 1, gap: normalize(12), justifyContent: 'center' },
  picture: { height: normalize(150), width: normalize(200) },
  text: { textAlign: 'center' },
  id: { backgroundColor: THEME.raised, borderRadius: normalize(10), overflow: 'hidden', padding: normalize(12) },
});

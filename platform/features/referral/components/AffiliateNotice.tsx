/*
 * Fills the page with a centred picture and a translated message that ends in a support link. It
 * takes no props and keeps no state. The link is nested inside the text element, so it flows and
 * wraps with the sentence, and the explicit space keeps the two apart.
 */
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { CdnImages } from '@/platform/ui/CdnImages';
import { Image } from '@/platform/ui/Image';
import { messagePage } from '@/platform/ui/PageMessage';
import { SupportLink } from '@/platform/ui/SupportLink';

/** Replaces the refer-and-earn screen for affiliates: they earn by their followers instead of by inviting friends. */
export const AffiliateNotice = () => (
  <View style={messagePage}>
    <Image aria-hidden source={{ uri: CdnImages.icInternalBlock }} style={styles.picture} />
    <TXText type={fontType.BC_14} style={styles.text}>
      {languagesJson.getValue('userBlocking', 'referralInfo')}{' '}
      <SupportLink type={fontType.BC_14} color={THEME.accent} />
    </TXText>
  </View>
);

/**
 * The line height is set on the outer text, which also holds the link, so a wrapped message keeps
 * even spacing.
 */
const styles = StyleSheet.create({
  picture: { height: normalize(80), width: normalize(80) },
  text: { lineHeight: normalize(22), textAlign: 'center' },
});

import { StyleSheet } from 'react-native';
import { navigate } from '@/platform/core/navigation';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { textsOf } from '@/platform/i18n/languagesJson';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';

const text = textsOf('lifetimeSettlement');

/** Opens the terms of the affiliate programme or, if it has none of its own, those of the app. */
export function openTerms() {
  const { VELLION_URL, TERMS_CONDITIONS_URL } = TorvexPlatform.getUrls() ?? {};
  navigate('Guide', { header: text('terms'), guideUrl: VELLION_URL || TERMS_CONDITIONS_URL });
}

/** The link "Terms and Conditions and Privacy Policy" at the end of an affiliate's screens. */
export const TermsText = () => (
  <OpacitySurface role="link" onPress={openTerms} style={styles.line}>
    <TXText type={fontType.BC_12} style={styles.text}>
      {text('terms')}
      <TXText type={fontType.BC_12} color={THEME.supportingText}>
        {text('and')}
      </TXText>
      {text('privacy')}
    </TXText>
  </OpacitySurface>
);

const styles = StyleSheet.create({
  line: { justifyContent: 'center', minHeight: 48, padding: normalize(8) },
  text: { textAlign: 'center' },
});

import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { CustomWebView } from './CustomWebView';

const PAGES = [
  { label: 'tncLinkedLabel', address: 'TERMS_CONDITIONS_URL', after: ', ' },
  { label: 'fairPlayLinkedLabel', address: 'FAIR_PLAY_POLICY_URL', after: ' & ' },
  { label: 'privacyPolicyLinkedLabel', address: 'PRIVACY_POLICY_URL', after: '.' },
] as const;

interface Props {
  accepted: boolean;
  /** With it a checkbox is shown; without it the consent is given by going on. */
  setAccepted?: (accepted: boolean) => void;
}

export function TermsConditions({ accepted, setAccepted }: Props) {
  const [page, setPage] = useState<(typeof PAGES)[number]>();
  const color = accepted ? COLORS.white6 : COLORS.wildWatermelon;
  return (
    <View style={styles.row}>
      {setAccepted && (
        <Pressable
          role="checkbox"
          aria-checked={accepted}
          aria-label={languagesJson.getValue('login', 'iConfirm')}
          onPress={() => setAccepted(!accepted)}
          hitSlop={16}
          style={[styles.box, accepted && styles.ticked]}
        >
          {accepted && <Icon name="check" size={normalize(11)} />}
        </Pressable>
      )}
      {!accepted && <Icon name="warning-fill" size={normalize(14)} color={COLORS.wildWatermelon} />}
      <TXText type={fontType.BC_9} color={color} style={setAccepted ? styles.besideBox : styles.alone}>
        {languagesJson.getValue('login', setAccepted ? 'iConfirm' : 'proceeding')}{' '}
        {PAGES.map((link) => (
          <TXText key={link.label} color={color}>
            <TXText role="link" onPress={() => setPage(link)} color={color} weight={FONTS.bold} style={styles.link}>
              {languagesJson.getValue('login', link.label)}
            </TXText>
            {link.after}
          </TXText>
        ))}
      </TXText>
      {page && (
        <CustomWebView
          title={languagesJson.getValue('login', page.label)}
          url={TorvexPlatform.getUrls()?.[page.address] ?? ''}
          onClose={() => setPage(undefined)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(8), justifyContent: 'center' },
  box: {
    alignItems: 'center',
    borderColor: COLORS.white5,
    borderRadius: normalize(4),
    borderWidth: 1.5,
    height: normalize(16),
    justifyContent: 'center',
    width: normalize(16),
  },
  ticked: { backgroundColor: COLORS.contestGreen, borderColor: COLORS.contestGreen },
  besideBox: { lineHeight: normalize(14), maxWidth: '80%' },
  alone: { lineHeight: normalize(14), textAlign: 'center' },
  link: { textDecorationLine: 'underline' },
});

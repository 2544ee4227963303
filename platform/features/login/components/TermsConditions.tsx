import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { guardPress } from '@/device/doubleTap';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { CustomWebView } from './CustomWebView';

const PAGES = [
  { label: 'tncLinkedLabel', urlName: 'TERMS_CONDITIONS_URL', textAfterLink: ', ' },
  { label: 'fairPlayLinkedLabel', urlName: 'FAIR_PLAY_POLICY_URL', textAfterLink: ' & ' },
  { label: 'privacyPolicyLinkedLabel', urlName: 'PRIVACY_POLICY_URL', textAfterLink: '.' },
] as const;

interface Props {
  accepted: boolean;
  /** If set, a checkbox is shown. Otherwise the user consents by continuing. */
  setAccepted?: (accepted: boolean) => void;
}

export function TermsConditions({ accepted, setAccepted }: Props) {
  const [openPage, setOpenPage] = useState<(typeof PAGES)[number]>();
  const color = accepted ? COLORS.white6 : THEME.danger;
  return (
    <View>
      <View style={styles.row}>
        {setAccepted && (
          <Pressable
            role="checkbox"
            aria-checked={accepted}
            aria-label={languagesJson.getValue('login', 'iConfirm')}
            onPress={guardPress(() => setAccepted(!accepted))}
            style={styles.tick}
          >
            <View style={[styles.box, accepted && styles.ticked]}>
              {accepted && <Icon name="check" size={normalize(11)} />}
            </View>
          </Pressable>
        )}
        {!accepted && <Icon name="warning-fill" size={normalize(14)} color={color} />}
        <TXText type={fontType.BC_9} color={color} style={styles.statement}>
          {languagesJson.getValue('login', setAccepted ? 'iConfirm' : 'proceeding')}
        </TXText>
      </View>
      <View style={styles.links}>
        {PAGES.map((link) => (
          <Pressable key={link.label} role="link" onPress={guardPress(() => setOpenPage(link))} style={styles.link}>
            <TXText type={fontType.BC_10} color={color}>
              <TXText color={color} weight={FONTS.semiBold} style={styles.linkText}>
                {languagesJson.getValue('login', link.label)}
              </TXText>
              {link.textAfterLink}
            </TXText>
          </Pressable>
        ))}
      </View>
      {openPage && (
        <CustomWebView
          title={languagesJson.getValue('login', openPage.label)}
          url={TorvexPlatform.getUrls()?.[openPage.urlName] ?? ''}
          onClose={() => setOpenPage(undefined)}
        />
      )}
    </View>
  );
}

// Negative, so that the large touch areas of the checkbox and the links don't move the lines apart.
const TOUCH_MARGIN = -14;
const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(8), justifyContent: 'center' },
  tick: { alignItems: 'center', height: 48, justifyContent: 'center', margin: TOUCH_MARGIN, width: 48 },
  box: {
    alignItems: 'center',
    borderColor: THEME.faintText,
    borderRadius: normalize(4),
    borderWidth: 1.5,
    height: normalize(16),
    justifyContent: 'center',
    width: normalize(16),
  },
  ticked: { backgroundColor: THEME.success, borderColor: THEME.success },
  statement: { flexShrink: 1, lineHeight: normalize(14), textAlign: 'center' },
  links: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  link: { justifyContent: 'center', marginVertical: TOUCH_MARGIN, minHeight: 48 },
  linkText: { textDecorationLine: 'underline' },
});

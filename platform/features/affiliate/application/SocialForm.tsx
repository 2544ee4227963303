import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson, textsOf } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { openTerms } from '../components/TermsText';
import { FormText } from './FormText';
import type { Application } from './useApplication';

const text = textsOf('influencerSocialForm');

/** The channels on which the applicant will share the code. */
export function SocialForm({ application }: { application: Application }) {
  const link = { application, kind: 'link', error: text('linkError') } as const;
  return (
    <>
      <FormText
        {...link}
        field="whatsappLink"
        next="telegramLink"
        title={text('whatsappLinkTitle')}
        placeholder={text('whatsappLinkPlaceholder')}
      />
      <FormText
        {...link}
        field="telegramLink"
        next="telegramFollowerCount"
        title={text('telegramLinkTitle')}
        placeholder={text('telegramLinkPlaceholder')}
      />
      <FormText
        application={application}
        field="telegramFollowerCount"
        next="youtubeLink"
        kind="number"
        title={text('telegramFollowersTitle')}
        placeholder={text('telegramFollowersPlaceholder')}
      />
      <FormText
        {...link}
        field="youtubeLink"
        next="facebookLink"
        title={text('youtubeLinkTitle')}
        placeholder={text('youtubeLinkPlaceholder')}
      />
      <FormText
        {...link}
        field="facebookLink"
        next="otherSocialMediaAccountsLink"
        title={text('facebookLinkTitle')}
        placeholder={text('facebookLinkPlaceholder')}
      />
      <FormText
        {...link}
        field="otherSocialMediaAccountsLink"
        title={text('anyLinkTitle')}
        placeholder={text('anyLinkPlaceholder')}
      />
      <AcceptTerms isChecked={application.isAccepted} setIsChecked={application.setAccepted} />
    </>
  );
}

interface AcceptProps {
  isChecked: boolean;
  setIsChecked: (isChecked: boolean) => void;
}

function AcceptTerms({ isChecked, setIsChecked }: AcceptProps) {
  const accept = languagesJson.getValue('influencerSubmission', 'iAccept');
  const terms = languagesJson.getValue('lifetimeSettlement', 'terms');
  return (
    <View style={styles.terms}>
      <OpacitySurface
        role="checkbox"
        aria-checked={isChecked}
        aria-label={accept + terms}
        onPress={() => setIsChecked(!isChecked)}
        style={styles.box}
      >
        <Icon
          name={isChecked ? 'check-square-fill' : 'square'}
          size={normalize(22)}
          color={isChecked ? THEME.onWhite.accent : THEME.onWhite.faintText}
        />
      </OpacitySurface>
      <OpacitySurface role="link" onPress={openTerms} style={styles.link}>
        <TXText type={fontType.BC_12} color={THEME.onWhite.text}>
          {accept}
          <TXText type={fontType.BC_12} weight={FONTS.medium} color={THEME.onWhite.accent}>
            {terms}
          </TXText>
        </TXText>
      </OpacitySurface>
    </View>
  );
}

const styles = StyleSheet.create({
  terms: { alignItems: 'center', flexDirection: 'row' },
  box: { alignItems: 'flex-start', height: 48, justifyContent: 'center', width: 40 },
  link: { flex: 1, justifyContent: 'center', minHeight: 48 },
});

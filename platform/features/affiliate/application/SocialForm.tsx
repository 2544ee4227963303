import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson, textsOf } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { openTerms } from '../components/TermsText';
import { FormTextField } from './FormTextField';
import type { Application } from './useApplication';

const text = textsOf('influencerSocialForm');

/** The last step of the affiliate's application: the channels on which to share the code, and the terms. */
export function SocialForm({ application }: { application: Application }) {
  const linkProps = { application, kind: 'link', error: text('linkError') } as const;
  return (
    <>
      <FormTextField
        {...linkProps}
        field="whatsappLink"
        next="telegramLink"
        title={text('whatsappLinkTitle')}
        placeholder={text('whatsappLinkPlaceholder')}
      />
      <FormTextField
        {...linkProps}
        field="telegramLink"
        next="telegramFollowerCount"
        title={text('telegramLinkTitle')}
        placeholder={text('telegramLinkPlaceholder')}
      />
      <FormTextField
        application={application}
        field="telegramFollowerCount"
        next="youtubeLink"
        kind="number"
        title={text('telegramFollowersTitle')}
        placeholder={text('telegramFollowersPlaceholder')}
      />
      <FormTextField
        {...linkProps}
        field="youtubeLink"
        next="facebookLink"
        title={text('youtubeLinkTitle')}
        placeholder={text('youtubeLinkPlaceholder')}
      />
      <FormTextField
        {...linkProps}
        field="facebookLink"
        next="otherSocialMediaAccountsLink"
        title={text('facebookLinkTitle')}
        placeholder={text('facebookLinkPlaceholder')}
      />
      <FormTextField
        application={application}
        field="otherSocialMediaAccountsLink"
        title={text('anyLinkTitle')}
        placeholder={text('anyLinkPlaceholder')}
        error={text('linkError')}
      />
      <AcceptTerms isChecked={application.hasAcceptedTerms} setIsChecked={application.setAcceptedTerms} />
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

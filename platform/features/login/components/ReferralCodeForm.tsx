import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { isFreeApp } from '@/platform/core/utils/editions';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { TextField } from '@/platform/ui/fields/TextField';
import { Icon } from '@/platform/ui/Icon';
import { MainButton } from '@/platform/ui/MainButton';
import { formStyles } from './formStyles';

const MAX_CODE_LENGTH = 15;

/** Finds the code in the link of an invitation. Short links contain that link in encoded form. */
const CODE_IN_LINK = /reco(?:=|%3D)([\w-]+)/i;

/** In the free edition, which is only in English, nobody plays for money. */
const NOTE_IN_FREE_APP = 'If a friend gave you this code, they will see your mobile number.';

interface Props {
  /** The code of an invitation link that could not be applied earlier. */
  linkCode: string;
  /** The server has accepted the code, but not yet added it to the account. */
  referralCodeApplied: boolean;
  buttonLoader: boolean;
  /** A new object for each error, even if the text is the same. */
  error?: { message: string };
  onReferralSubmitButtonPressed: (code: string) => void;
  onSkip: () => void;
}

export function ReferralCodeForm(props: Props) {
  const { referralCodeApplied, buttonLoader, error, onReferralSubmitButtonPressed, onSkip } = props;
  const [code, setCode] = useState(props.linkCode);
  const [errorText, setErrorText] = useState('');
  useEffect(() => setErrorText(error?.message ?? ''), [error]);

  const change = (text: string) => {
    // Many users paste the whole invitation.
    const typed = CODE_IN_LINK.exec(text)?.[1] ?? text;
    // Keyboards add a space next to pasted text.
    setCode(typed.replace(/\s/g, '').slice(0, MAX_CODE_LENGTH).toUpperCase());
    setErrorText('');
  };
  const submit = () => {
    if (code !== '' && !buttonLoader) onReferralSubmitButtonPressed(code);
  };
  return (
    <View>
      <TXText role="heading" type={fontType.BC_22} weight={FONTS.semiBold} style={formStyles.title}>
        {languagesJson.getValue('loginReferral', 'label')}
      </TXText>
      <TextField
        end={
          referralCodeApplied && <Icon name="check-circle-fill" size={normalize(22)} color={THEME.onWhite.success} />
        }
        error={errorText}
        isDone={referralCodeApplied}
        value={code}
        onChangeText={change}
        onSubmitEditing={submit}
        placeholder={languagesJson.getValue('loginReferral', 'placeHolder')}
        // A keyboard with letters and digits, without suggestions.
        keyboardType="visible-password"
        autoCapitalize="characters"
        autoCorrect={false}
        autoComplete="off"
        returnKeyType="done"
        submitBehavior="submit"
        place={formStyles.field}
        style={code !== '' && styles.code}
      />
      <MainButton
        title={languagesJson.getValue('loginReferral', referralCodeApplied ? 'continueBtnLabel' : 'applyButton')}
        disabled={code === ''}
        isBusy={buttonLoader}
        onPress={submit}
        testID="submit-referral"
      />
      <TXText type={fontType.BC_12} color={THEME.supportingText} style={styles.note}>
        {isFreeApp() ? NOTE_IN_FREE_APP : languagesJson.getValue('loginReferral', 'visibleToFriend')}
      </TXText>
      <MainButton isQuiet title={languagesJson.getValue('common', 'skip')} onPress={onSkip} style={styles.skip} />
    </View>
  );
}

const styles = StyleSheet.create({
  code: { fontFamily: FONTS.medium, fontSize: normalize(17), letterSpacing: 1 },
  note: { marginTop: normalize(8), textAlign: 'center' },
  skip: { alignSelf: 'center', marginTop: normalize(12), width: '50%' },
});

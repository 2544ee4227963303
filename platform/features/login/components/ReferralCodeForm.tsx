import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { TextInput } from '@/platform/ui/TextInput';
import { formStyles } from './formStyles';
import { SubmitArea } from './SubmitArea';

const LONGEST_CODE = 15;

interface Props {
  referralCodeApplied: boolean;
  buttonLoader: boolean;
  /** A new record for each failure. */
  error?: { message: string };
  onReferralSubmitButtonPressed: (code: string) => void;
  onSkip: () => void;
}

export function ReferralCodeForm(props: Props) {
  const { referralCodeApplied, buttonLoader, error, onReferralSubmitButtonPressed, onSkip } = props;
  const [code, setCode] = useState('');
  const [errorText, setErrorText] = useState('');
  useEffect(() => setErrorText(error?.message ?? ''), [error]);

  const change = (text: string) => {
    setCode(text.toUpperCase());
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
      <View
        style={[formStyles.field, referralCodeApplied && styles.appliedField, errorText !== '' && formStyles.wrong]}
      >
        <TextInput
          value={code}
          onChangeText={change}
          onSubmitEditing={submit}
          editable={!referralCodeApplied}
          maxLength={LONGEST_CODE}
          placeholder={languagesJson.getValue('loginReferral', 'placeHolder')}
          placeholderTextColor={COLORS.white5}
          aria-label={languagesJson.getValue('loginReferral', 'placeHolder')}
          // Letters and digits without suggestions.
          keyboardType="visible-password"
          autoCapitalize="characters"
          autoCorrect={false}
          autoComplete="off"
          returnKeyType="done"
          submitBehavior="submit"
          style={[formStyles.input, code !== '' && styles.code, referralCodeApplied && styles.appliedCode]}
        />
        {referralCodeApplied && <Icon name="check-circle-fill" size={normalize(22)} color={COLORS.green1} />}
      </View>
      <SubmitArea
        errorText={errorText}
        label={languagesJson.getValue('loginReferral', referralCodeApplied ? 'continueBtnLabel' : 'applyButton')}
        isDisabled={code === ''}
        isLoading={buttonLoader}
        onSubmit={submit}
        testID="submit-referral"
      />
      <OpacitySurface onPress={onSkip} style={styles.skip}>
        <TXText type={fontType.BC_14} weight={FONTS.medium}>
          {languagesJson.getValue('common', 'skip')}
        </TXText>
      </OpacitySurface>
    </View>
  );
}

const styles = StyleSheet.create({
  appliedField: { backgroundColor: COLORS.white, borderColor: COLORS.green1 },
  code: { fontFamily: FONTS.medium, fontSize: normalize(17), letterSpacing: 1 },
  appliedCode: { color: COLORS.green1, fontFamily: FONTS.semiBold },
  skip: {
    alignItems: 'center',
    alignSelf: 'center',
    borderColor: COLORS.white5,
    borderRadius: normalize(24),
    borderWidth: 1,
    justifyContent: 'center',
    marginTop: normalize(16),
    minHeight: 48,
    width: '50%',
  },
});

import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { ErrorLine } from '@/platform/ui/fields/ErrorLine';
import { Icon } from '@/platform/ui/Icon';
import { MainButton } from '@/platform/ui/MainButton';

interface Props {
  mobileNumber: string;
  code: string;
  errorMessage: string;
  buttonLoader: boolean;
  onContinue: () => void;
}

/** Shows an invitation link's code to a new user who signed in with one tap, or before the code was checked. */
export function AppliedReferral({ mobileNumber, code, errorMessage, buttonLoader, onContinue }: Props) {
  return (
    <View style={styles.card}>
      <TXText type={fontType.BC_14} color={THEME.onWhite.text}>
        {languagesJson.getValue('loginReferral', 'mobileNumber')}
        {mobileNumber}
      </TXText>
      <View style={styles.box}>
        <TXText type={fontType.BC_24} weight={FONTS.semiBold} color={THEME.onWhite.text} style={styles.code}>
          {code}
        </TXText>
        <View style={styles.divider} />
        <View style={styles.applied}>
          <Icon name="check-circle-fill" size={normalize(18)} color={THEME.onWhite.success} />
          <TXText type={fontType.BC_13} weight={FONTS.medium} color={THEME.onWhite.success}>
            {languagesJson.getValue('loginReferral', 'codeApplied')}
          </TXText>
        </View>
      </View>
      <ErrorLine onWhite text={errorMessage} />
      <MainButton
        onWhite
        title={languagesJson.getValue('loginReferral', 'continueBtnLabel')}
        isBusy={buttonLoader}
        onPress={onContinue}
        testID="continue"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    backgroundColor: THEME.onWhite.card,
    borderRadius: normalize(20),
    marginTop: normalize(32),
    padding: normalize(20),
  },
  box: {
    borderColor: THEME.onWhite.line,
    borderRadius: normalize(14),
    borderWidth: 1,
    marginTop: normalize(16),
    padding: normalize(14),
  },
  code: { letterSpacing: 1, textAlign: 'center' },
  divider: { backgroundColor: THEME.onWhite.line, height: 1, marginVertical: normalize(10) },
  applied: { alignItems: 'center', flexDirection: 'row', gap: normalize(6), justifyContent: 'center' },
});

import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { GradientButtonWithLoader } from '@/platform/ui/GradientButtonWithLoader';
import { Icon } from '@/platform/ui/Icon';
import { formStyles, SPINNER_COLOR } from './formStyles';

interface Props {
  mobileNumber: string;
  code: string;
  errorMessage: string;
  buttonLoader: boolean;
  onContinue: () => void;
}

/** The code of an invitation link, for a new user who came in by one tap. */
export function AppliedReferral({ mobileNumber, code, errorMessage, buttonLoader, onContinue }: Props) {
  return (
    <View style={styles.card}>
      <TXText type={fontType.BC_14} color={COLORS.black1}>
        {languagesJson.getValue('loginReferral', 'mobileNumber')}
        {mobileNumber}
      </TXText>
      <View style={styles.box}>
        <TXText type={fontType.BC_24} weight={FONTS.semiBold} color={COLORS.black1} style={styles.code}>
          {code}
        </TXText>
        <View style={styles.divider} />
        <View style={styles.applied}>
          <Icon name="check-circle-fill" size={normalize(18)} color={COLORS.green1} />
          <TXText type={fontType.BC_13} weight={FONTS.medium} color={COLORS.green1}>
            {languagesJson.getValue('loginReferral', 'codeApplied')}
          </TXText>
        </View>
      </View>
      {errorMessage !== '' && (
        <TXText role="alert" type={fontType.BC_12} style={formStyles.error}>
          {errorMessage}
        </TXText>
      )}
      <GradientButtonWithLoader
        buttonLabel={languagesJson.getValue('loginReferral', 'continueBtnLabel')}
        onButtonPress={onContinue}
        disabled={buttonLoader}
        showLoader={buttonLoader}
        loaderColor={SPINNER_COLOR}
        disableGradientArray={['#01C981AA', '#009C4DAA']}
        customButtonContainerStyle={formStyles.button}
        customDisabledLabelStyle={formStyles.disabledLabel}
        testID="continue"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    backgroundColor: COLORS.white,
    borderRadius: normalize(20),
    marginTop: normalize(32),
    padding: normalize(20),
  },
  box: {
    borderColor: COLORS.grey2,
    borderRadius: normalize(14),
    borderWidth: 1,
    marginTop: normalize(16),
    padding: normalize(14),
  },
  code: { letterSpacing: 1, textAlign: 'center' },
  divider: { backgroundColor: COLORS.grey6, height: 1, marginVertical: normalize(10) },
  applied: { alignItems: 'center', flexDirection: 'row', gap: normalize(6), justifyContent: 'center' },
});

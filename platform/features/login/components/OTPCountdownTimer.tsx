import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { useCountdown } from '@/platform/ui/useCountdown';

/** In seconds. */
export const OTP_TIME_LIMIT = 30;

/** The link to have another code sent, after a countdown. */
export function OTPCountdownTimer({ onResedOTPButtonPressed }: { onResedOTPButtonPressed: () => void }) {
  const [secondsLeft, restart] = useCountdown(OTP_TIME_LIMIT);
  const resend = () => {
    onResedOTPButtonPressed();
    restart();
  };
  if (secondsLeft <= 0) {
    return (
      <OpacitySurface onPress={resend} style={styles.row}>
        <TXText type={fontType.BC_14} weight={FONTS.semiBold} style={styles.link}>
          {languagesJson.getValue('otp', 'resendOTP')}
        </TXText>
      </OpacitySurface>
    );
  }
  return (
    <View style={styles.row}>
      <TXText type={fontType.BC_12} color={COLORS.white6}>
        {languagesJson.getValue('otp', 'resendTimerPrefix')}{' '}
      </TXText>
      <TXText type={fontType.BC_14} style={styles.seconds}>
        {secondsLeft} {languagesJson.getValue('otp', 'second')}
      </TXText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    alignSelf: 'center',
    flexDirection: 'row',
    marginTop: normalize(8),
    minHeight: 48,
    paddingHorizontal: normalize(16),
  },
  link: { textDecorationLine: 'underline' },
  seconds: { fontVariant: ['tabular-nums'] },
});

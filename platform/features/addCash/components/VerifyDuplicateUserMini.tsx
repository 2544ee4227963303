import { StyleSheet, View } from 'react-native';
import { navigate } from '@/platform/core/navigation';
import { PlatformRoutes } from '@/platform/core/routes/PlatformRoutes';
import { FONTS } from '@/platform/core/theme/FONTS';
import { labelShadow } from '@/platform/core/theme/labelShadow';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { GradientFill } from '@/platform/ui/GradientFill';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';

interface Props {
  message: string;
  /** The button's text. */
  bText: string;
}

/** For players who may have a duplicate account: says what they get only after KYC, with a button that starts it. */
export const VerifyDuplicateUserMini = ({ message, bText }: Props) => (
  <View style={styles.row}>
    <TXText type={fontType.BC_12} weight={FONTS.medium} style={styles.message}>
      {/* The line breaks in the texts are meant for wider rows. */}
      {message.replace('\n', ' ')}
    </TXText>
    <OpacitySurface onPress={() => navigate(PlatformRoutes.KYC_UPDATE.mobileRoute)} style={styles.button}>
      <GradientFill colors={THEME.mainAction} />
      <TXText type={fontType.BC_14} weight={FONTS.semiBold} style={labelShadow}>
        {bText}
      </TXText>
    </OpacitySurface>
  </View>
);

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    borderBottomWidth: 1,
    borderColor: THEME.line,
    borderTopWidth: 1,
    flexDirection: 'row',
    gap: normalize(12),
    paddingVertical: normalize(8),
  },
  message: { flex: 1, lineHeight: normalize(18) },
  button: {
    borderRadius: normalize(10),
    justifyContent: 'center',
    minHeight: 48,
    overflow: 'hidden',
    paddingHorizontal: normalize(14),
  },
});

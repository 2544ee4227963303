import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { labelShadow } from '@/platform/core/theme/labelShadow';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { GradientFill } from '@/platform/ui/GradientFill';
import { Icon, type IconName } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';

interface Props {
  title: string;
  icon?: IconName;
  /** Grey, for an action that is less important. */
  isQuiet?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

/** A button next to a balance in the wallet, such as "Withdraw". All have the same width, so that they are aligned. */
export const WalletButton = ({ title, icon, isQuiet, disabled, onPress }: Props) => (
  <OpacitySurface disabled={disabled} onPress={onPress} style={styles.touch}>
    <View style={[styles.button, isQuiet && styles.quiet, disabled && styles.disabled]}>
      {!isQuiet && <GradientFill colors={THEME.mainAction} />}
      {icon && <Icon name={icon} size={normalize(12)} />}
      <TXText type={fontType.BC_12} weight={FONTS.semiBold} style={[styles.title, !isQuiet && labelShadow]}>
        {title}
      </TXText>
    </View>
  </OpacitySurface>
);

const styles = StyleSheet.create({
  touch: { justifyContent: 'center', minHeight: normalize(48) },
  button: {
    alignItems: 'center',
    borderRadius: normalize(10),
    flexDirection: 'row',
    gap: normalize(4),
    justifyContent: 'center',
    minHeight: normalize(36),
    overflow: 'hidden',
    paddingHorizontal: normalize(6),
    paddingVertical: normalize(4),
    width: normalize(98),
  },
  title: { flexShrink: 1, textAlign: 'center' },
  quiet: { backgroundColor: THEME.fieldLine },
  disabled: { opacity: 0.4 },
});

import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { hasScreen, labelShadow, navigate, normalize, PlatformRoutes, type RouteName, Shimmer } from '@/platform';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { DEFAULT } from '@/src/ui/texts/DEFAULT';
import { COLORS } from '@/src/ui/theme/COLORS';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';
import { withdrawalChosen, withdrawalOffered } from '../events';

const WITHDRAW_CASH = PlatformRoutes.WITHDRAW_CASH.mobileRoute as RouteName;

/** The button on the result page that suggests a first withdrawal to a winner. Disappears once it was pressed. */
export function FirstWithdrawal({ buttonDisable }: { buttonDisable: boolean }) {
  const [isShown, setIsShown] = useState(true);
  useEffect(() => {
    if (isShown) withdrawalOffered();
  }, [isShown]);
  if (!isShown) return null;
  const withdraw = () => {
    setIsShown(false);
    withdrawalChosen();
    navigate(WITHDRAW_CASH);
  };
  return (
    <TouchableView style={styles.touch} disabled={buttonDisable} onPress={withdraw}>
      <LinearGradient colors={DEFAULT_LOBBY_THEME.buttons.grad_green} style={styles.button}>
        <Shimmer color={COLORS.Transparent} width="100%" height="100%" containerStyle={StyleSheet.absoluteFill} />
        <Text fontSize={16} weight="semibold" style={labelShadow}>
          {DEFAULT.withdrawWinningsNow}
        </Text>
      </LinearGradient>
    </TouchableView>
  );
}

/** Whether the app has a withdrawal screen. */
export const hasWithdrawals = () => hasScreen(WITHDRAW_CASH);

const styles = StyleSheet.create({
  touch: { width: '100%' },
  button: {
    alignItems: 'center',
    borderRadius: normalize(10),
    height: normalize(48),
    justifyContent: 'center',
    overflow: 'hidden',
  },
});

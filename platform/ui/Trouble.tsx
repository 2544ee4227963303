import { LinearGradient } from 'expo-linear-gradient';
import { useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { onReachability } from '@/device/reachability';
import { FONTS } from '@/platform/core/theme/FONTS';
import { GRADIENTS } from '@/platform/core/theme/GRADIENTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Icon } from './Icon';
import { MainButton } from './MainButton';

interface Props {
  /** The phone's own word when not given. While there is a connection, the app or a server has failed. */
  isOffline?: boolean;
  isBusy?: boolean;
  onRetry: () => void;
}

/** Stands in place of what cannot be shown, and says whose fault it is and what to do. */
export function Trouble({ isOffline: given, isBusy, onRetry }: Props) {
  // Asked of the phone itself: what has failed may be the store, or all that stands on it.
  const [hasNoNetwork, setHasNoNetwork] = useState(false);
  useLayoutEffect(() => onReachability((reachable) => setHasNoNetwork(reachable === false)), []);
  const isOffline = given ?? hasNoNetwork;
  const title = isOffline
    ? languagesJson.getValue('noInternet', 'title')
    : languagesJson.getValue('errorMessage', 'error');
  const advice = isOffline
    ? languagesJson.getValue('noInternet', 'description')
    : languagesJson.getValue('errorMessage', 'serverTrouble');
  return (
    <LinearGradient colors={GRADIENTS.loginScreenBg} style={styles.page} role="alert">
      <View style={styles.badge}>
        <Icon name={isOffline ? 'wifi-slash' : 'warning'} size={normalize(44)} color={THEME.notice} />
      </View>
      <TXText role="heading" type={fontType.BC_20} weight={FONTS.semiBold} style={styles.text}>
        {title}
      </TXText>
      <TXText type={fontType.BC_14} color={THEME.supportingText} style={styles.text}>
        {advice}
      </TXText>
      <MainButton
        title={languagesJson.getValue('noInternet', 'retry')}
        isBusy={isBusy}
        onPress={onRetry}
        style={styles.button}
      />
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  page: {
    alignItems: 'center',
    flex: 1,
    gap: normalize(12),
    justifyContent: 'center',
    padding: normalize(32),
  },
  badge: {
    alignItems: 'center',
    backgroundColor: THEME.field,
    borderRadius: normalize(48),
    height: normalize(96),
    justifyContent: 'center',
    marginBottom: normalize(8),
    width: normalize(96),
  },
  text: { textAlign: 'center' },
  button: { marginTop: normalize(12) },
});

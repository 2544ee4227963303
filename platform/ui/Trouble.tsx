import { LinearGradient } from 'expo-linear-gradient';
import { useLayoutEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { onReachability } from '@/device/reachability';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { GRADIENTS } from '@/platform/core/theme/GRADIENTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Icon } from './Icon';
import { OpacitySurface } from './OpacitySurface';

interface Props {
  /** It finds out by itself when it is not told. */
  isOffline?: boolean;
  isBusy?: boolean;
  onRetry: () => void;
}

/** Stands in place of a screen that cannot be shown, and says what to do: the phone is offline, or we have failed. */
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
        <Icon name={isOffline ? 'wifi-slash' : 'warning'} size={normalize(44)} color={COLORS.yellow14} />
      </View>
      <TXText role="heading" type={fontType.BC_20} weight={FONTS.semiBold} style={styles.text}>
        {title}
      </TXText>
      <TXText type={fontType.BC_14} color={COLORS.white7} style={styles.text}>
        {advice}
      </TXText>
      <OpacitySurface onPress={onRetry} disabled={isBusy} aria-busy={isBusy} style={styles.button}>
        {isBusy ? (
          <ActivityIndicator color={COLORS.white} />
        ) : (
          <TXText type={fontType.BC_16} weight={FONTS.semiBold}>
            {languagesJson.getValue('noInternet', 'retry')}
          </TXText>
        )}
      </OpacitySurface>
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
    backgroundColor: COLORS.white18,
    borderRadius: normalize(48),
    height: normalize(96),
    justifyContent: 'center',
    marginBottom: normalize(8),
    width: normalize(96),
  },
  text: { textAlign: 'center' },
  button: {
    alignItems: 'center',
    backgroundColor: COLORS.green1,
    borderRadius: normalize(24),
    height: normalize(48),
    justifyContent: 'center',
    marginTop: normalize(12),
    minWidth: normalize(160),
  },
});

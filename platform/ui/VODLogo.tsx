import { type ImageStyle, type StyleProp, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { system } from '@/device/system';
import { getWalletSwitchEnable } from '@/platform/core/registry/WalletSwitchConfig';
import { normalize } from '@/platform/core/theme/normalize';
import { Image } from './Image';

interface Settings {
  splashStore: { VODLogoUrl?: string };
}

/** The discount-credit coin. Hidden while discount credits are switched off. */
export function VODLogo({ logoStyle = styles.coin }: { logoStyle?: StyleProp<ImageStyle> }) {
  const uri = useSelector((state: Settings) => state.splashStore.VODLogoUrl);
  if (!getWalletSwitchEnable()) return null;
  return <Image source={{ uri }} alt="discount credits" style={logoStyle} />;
}

const styles = StyleSheet.create({
  coin: { height: normalize(18), marginBottom: system === 'ios' ? 0 : -normalize(3), width: normalize(18) },
});

import { type ImageStyle, type StyleProp, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { system } from '@/device/system';
import { useWalletSwitch } from '@/platform/core/registry/WalletSwitchConfig';
import { normalize } from '@/platform/core/theme/normalize';
import { Image } from './Image';

interface StateWithSettings {
  splashStore: { VODLogoUrl?: string };
}

/** The coin that stands for discount credits (VOD). Hidden with the classic wallet, which has none. */
export function VODLogo({ logoStyle = styles.coin }: { logoStyle?: StyleProp<ImageStyle> }) {
  const logoUrl = useSelector((state: StateWithSettings) => state.splashStore.VODLogoUrl);
  const hasGstWallet = useWalletSwitch();
  if (!hasGstWallet) return null;
  return <Image source={{ uri: logoUrl }} alt="discount credits" style={logoStyle} />;
}

const styles = StyleSheet.create({
  // Except on iOS, the coin would sit too high in its line of text without the negative margin.
  coin: { height: normalize(18), marginBottom: system === 'ios' ? 0 : -normalize(3), width: normalize(18) },
});

import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { normalize } from '@/platform/core/theme/normalize';
import { Image } from '@/platform/ui/Image';

/** A picture that marks transactions of the VuzuvEzezi offer. The server sends its URL. */
export function TransactionTagGst() {
  const uri = useSelector(({ splashStore }: PlatformState) => splashStore.vuzuvEzeziImgUrl);
  return uri ? <Image source={{ uri }} alt="VuzuvEzezi" resizeMode="contain" style={styles.tag} /> : null;
}

const styles = StyleSheet.create({
  tag: { height: normalize(19.2), width: normalize(84) },
});

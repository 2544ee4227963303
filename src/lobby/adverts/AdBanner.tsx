import { StyleSheet } from 'react-native';
import { getConfig, normalize, remoteConfigConstants } from '@/platform';
import { Image } from '@/src/ui/Image';
import { TouchableView } from '@/src/ui/TouchableView';
import { bannerPressed } from './events';
import { openCashApp } from './openCashApp';

interface AdBannerProps {
  imageUrl: string;
  /** The place that shows it. */
  source: string;
}

/** A picture across the page that offers the cash edition. */
export function AdBanner({ imageUrl, source }: AdBannerProps) {
  const follow = () => {
    const link = getConfig(remoteConfigConstants.APP_UPGRADE_CONFIG)?.cashAppLink;
    bannerPressed(source, link);
    openCashApp(`AdBanner_${source}`, link);
  };
  return (
    <TouchableView aria-label="Get the cash app" onPress={follow}>
      <Image source={{ uri: imageUrl }} style={styles.image} />
    </TouchableView>
  );
}

const styles = StyleSheet.create({ image: { height: normalize(200), width: '100%' } });

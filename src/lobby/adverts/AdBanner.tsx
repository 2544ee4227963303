import { StyleSheet } from 'react-native';
import { normalize } from '@/platform';
import { Image } from '@/src/ui/Image';
import { TouchableView } from '@/src/ui/TouchableView';
import { bannerPressed } from './events';
import { openCashApp } from './openCashApp';
import { upgradeConfig } from './upgradeConfig';

interface AdBannerProps {
  imageUrl: string;
  /** The place that shows it. */
  source: string;
}

/** A picture across the page that offers the cash edition. */
export function AdBanner({ imageUrl, source }: AdBannerProps) {
  const follow = () => {
    const link = upgradeConfig().cashAppLink;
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

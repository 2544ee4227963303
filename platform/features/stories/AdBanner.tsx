import { useState } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { Image } from '@/platform/ui/Image';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { Shimmer } from '@/platform/ui/Shimmer';
import { adBannerPressed } from './events';
import { openCashApp } from './openCashApp';
import { upgradeConfig } from './upgradeConfig';

interface Props {
  imageUrl: string;
  /** Where the banner is shown, as named in analytics. */
  source: string;
  imageStyle?: StyleProp<ImageStyle>;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A banner across the page that advertises the cash edition to players of the free edition. */
export function AdBanner({ imageUrl, source, imageStyle, containerStyle }: Props) {
  const [isLoaded, setLoaded] = useState(false);
  const openAdvertised = () => {
    const { enableRedirection, cashAppLink } = upgradeConfig();
    adBannerPressed({ redirection: enableRedirection, source });
    openCashApp(`AdBanner_${source}`, cashAppLink, { updateSource: source });
  };
  return (
    <View style={[styles.box, containerStyle]}>
      <OpacitySurface aria-label="Get the cash app" onPress={openAdvertised}>
        <Image
          source={{ uri: imageUrl }}
          resizeMode="contain"
          onLoad={() => setLoaded(true)}
          style={[styles.image, imageStyle]}
        />
        {/* Over the loaded picture, only the light stripe is visible. */}
        <Shimmer
          color={isLoaded ? 'transparent' : undefined}
          opacity={0.9}
          width="100%"
          height="100%"
          duration={SHIMMER_MS}
          style={styles.placeholder}
          containerStyle={StyleSheet.absoluteFill}
        />
      </OpacitySurface>
    </View>
  );
}

const SHIMMER_MS = 1_500;

const styles = StyleSheet.create({
  box: { padding: normalize(4), width: '100%' },
  image: { height: normalize(200), width: '100%' },
  placeholder: { borderRadius: normalize(12) },
});

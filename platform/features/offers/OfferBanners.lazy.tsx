import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { lazyComponent } from '@/platform/ui/lazyComponent';
import { Shimmer } from '@/platform/ui/Shimmer';
import { BANNERS_HEIGHT, bannersSpace } from './bannersSpace';

/** Looks the same as the real component while its pictures are loading. */
const Placeholder = () => (
  <View style={[bannersSpace, styles.page]}>
    <Shimmer height={BANNERS_HEIGHT} width="100%" style={styles.card} />
  </View>
);

/** The banners at the top of the lobby. Their code is loaded after the lobby has appeared. */
export const OfferBanners = lazyComponent(async () => (await import('./OfferBanners')).OfferBanners, Placeholder, {
  isDeferred: true,
});

const styles = StyleSheet.create({
  page: { paddingHorizontal: normalize(16), paddingVertical: 8 },
  card: { borderRadius: 8 },
});

import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { lazyComponent } from '@/platform/ui/lazyComponent';
import { Shimmer } from '@/platform/ui/Shimmer';
import { BANNERS_HEIGHT, bannersSpace } from './bannersSpace';

/** Looks like the banners do while their pictures are loading. */
const Waiting = () => (
  <View style={[bannersSpace, styles.page]}>
    <Shimmer height={BANNERS_HEIGHT} width="100%" style={styles.card} />
  </View>
);

/** Loaded on demand, so that the lobby doesn't have to wait for it. */
export const OfferBanners = lazyComponent(async () => (await import('./OfferBanners')).OfferBanners, Waiting, {
  isDeferred: true,
});

const styles = StyleSheet.create({
  page: { paddingHorizontal: normalize(16), paddingVertical: 8 },
  card: { borderRadius: 8 },
});

import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { loadLater } from '@/platform/ui/loadLater';
import { Shimmer } from '@/platform/ui/Shimmer';
import { BANNERS_HEIGHT, bannersRoom } from './bannersRoom';

/** Looks like the offers themselves while their pictures are on the way. */
const Waiting = () => (
  <View style={[bannersRoom, styles.page]}>
    <Shimmer height={BANNERS_HEIGHT} width="100%" style={styles.card} />
  </View>
);

/** For the lobby, which does not wait for it. */
export const OfferBanners = loadLater(async () => (await import('./OfferBanners')).OfferBanners, Waiting, {
  isBeside: true,
});

const styles = StyleSheet.create({
  page: { paddingHorizontal: normalize(16), paddingVertical: 8 },
  card: { borderRadius: 8 },
});

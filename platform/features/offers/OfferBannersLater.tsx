import { View } from 'react-native';
import { loadLater } from '@/platform/ui/loadLater';
import { bannersRoom } from './bannersRoom';

/** For the lobby, which does not wait for it. */
export const OfferBanners = loadLater(
  async () => (await import('./OfferBanners')).OfferBanners,
  () => <View style={bannersRoom} />,
  { isBeside: true },
);

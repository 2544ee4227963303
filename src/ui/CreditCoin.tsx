import type { ImageStyle, StyleProp } from 'react-native';
import { system } from '@/device/system';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from './Image';

/** The coin that follows an amount of discount credits. Screen readers read what it stands for. */
export const CreditCoin = ({ size, style }: { size: number; style?: StyleProp<ImageStyle> }) => (
  <Image
    source={lobbyImages.dcIcon}
    width={size}
    height={size}
    style={style}
    aria-label="discount credits"
    // Only iPhones need this. Android would then not read the coin together with the button that contains it.
    accessible={system === 'ios' || undefined}
  />
);

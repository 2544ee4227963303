import { type ImageSourcePropType, View } from 'react-native';
import { hiddenStyle } from '@/device/hiddenStyle';
import { Image } from './Image';

/** Renders hidden pictures that are needed later, because a browser loads a picture only when it is rendered. */
export const PreloadedPictures = ({ sources }: { sources: readonly ImageSourcePropType[] }) => (
  <View aria-hidden style={hiddenStyle}>
    {sources.map((source, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes
      <Image key={index} source={source} />
    ))}
  </View>
);

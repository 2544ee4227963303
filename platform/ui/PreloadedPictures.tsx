import { type ImageSourcePropType, View } from 'react-native';
import { hiddenStyle } from '@/device/hiddenStyle';
import { Image } from './Image';

/** Preloads pictures that may be needed offline: a browser loads a picture only when it is first rendered. */
export const PreloadedPictures = ({ sources }: { sources: readonly ImageSourcePropType[] }) => (
  <View aria-hidden style={hiddenStyle}>
    {sources.map((source, at) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes
      <Image key={at} source={source} />
    ))}
  </View>
);

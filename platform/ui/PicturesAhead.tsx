import { type ImageSourcePropType, View } from 'react-native';
import { gone } from '@/device/gone';
import { Image } from './Image';

/** Has pictures fetched that will be wanted when there may be no network: a browser gets each one when it is first drawn. */
export const PicturesAhead = ({ sources }: { sources: readonly ImageSourcePropType[] }) => (
  <View aria-hidden style={gone}>
    {sources.map((source, at) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes
      <Image key={at} source={source} />
    ))}
  </View>
);

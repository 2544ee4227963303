import { type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { Image } from './Image';

/** Has pictures fetched that will be wanted when there may be no network: a browser gets each one when it is first drawn. */
export const PicturesAhead = ({ sources }: { sources: readonly ImageSourcePropType[] }) => (
  <View aria-hidden style={styles.unseen}>
    {sources.map((source, at) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes
      <Image key={at} source={source} />
    ))}
  </View>
);

const styles = StyleSheet.create({ unseen: { display: 'none' } });

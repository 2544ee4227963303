import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { normalize, portraitWidth } from '@/platform/core/theme/normalize';
import { Shimmer } from './Shimmer';

interface Props {
  /** How many rows the list is expected to have at first. */
  items?: number;
  customHeight?: number;
  customStyle?: StyleProp<ViewStyle>;
}

/** A placeholder for a list of cards that is loading. */
export const MatchListLoader = ({ items = 6, customHeight = portraitWidth / 3, customStyle }: Props) => (
  <View aria-busy style={[styles.column, customStyle]}>
    {Array.from({ length: items }, (_, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the placeholders are all the same.
      <Shimmer key={place} width="100%" height={customHeight} style={styles.block} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  column: { gap: normalize(12) },
  block: { borderRadius: 4 },
});

import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { normalize, portraitWidth } from '@/platform/core/theme/normalize';
import { Shimmer } from './Shimmer';

interface Props {
  /** The number of cards. */
  items?: number;
  /** The height of each card. */
  customHeight?: number;
  customStyle?: StyleProp<ViewStyle>;
}

/** Shimmering placeholders for a list of cards that is loading, such as past matches. */
export const MatchListLoader = ({ items = 6, customHeight = portraitWidth / 3, customStyle }: Props) => (
  <View aria-busy style={[styles.column, customStyle]}>
    {Array.from({ length: items }, (_, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the placeholders are all the same.
      <Shimmer key={index} width="100%" height={customHeight} style={styles.block} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  column: { gap: normalize(12) },
  block: { borderRadius: 4 },
});

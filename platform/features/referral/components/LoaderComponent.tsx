import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { normalize } from '@/platform/core/theme/normalize';
import { Shimmer } from '@/platform/ui/Shimmer';

const shimmerStyle = { color: COLORS.white3, duration: 1_000, opacity: 0.3 } as const;

const Group = () => (
  <View style={styles.group}>
    <Shimmer {...shimmerStyle} width={normalize(32)} height={normalize(32)} style={styles.round} />
    <Shimmer {...shimmerStyle} width="100%" height={normalize(123)} style={styles.round} />
    <Shimmer {...shimmerStyle} width="100%" height={normalize(123)} style={styles.round} />
  </View>
);

/** Shown while the refer-and-earn screen, its earnings tab or a referral journey loads. */
export const LoaderComponent = () => (
  <View role="progressbar" aria-label="Loading" style={styles.page}>
    <Group />
    <Group />
  </View>
);

const styles = StyleSheet.create({
  page: { flexShrink: 1, gap: normalize(32), overflow: 'hidden', padding: normalize(16) },
  group: { gap: normalize(16), opacity: 0.25 },
  round: { borderRadius: normalize(12) },
});

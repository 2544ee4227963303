import { useEffect } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { CdnImages } from '@/platform/ui/CdnImages';
import { Image } from '@/platform/ui/Image';

interface Props {
  uri: string;
  customContainerStyle?: StyleProp<ViewStyle>;
  /** While loading, the picture is revealed from left to right. */
  isLoading?: boolean;
}

/** A picture of a document on a halo. */
export const LoaderIcon = ({ uri, customContainerStyle, isLoading }: Props) => (
  <View style={[styles.box, customContainerStyle]}>
    <Image source={{ uri: CdnImages.bgCircle }} aria-hidden style={styles.halo} />
    <Image source={{ uri }} aria-hidden style={styles.picture} />
    {isLoading && <LoaderOverlay duration={6_000} />}
  </View>
);

function LoaderOverlay({ duration }: { duration: number }) {
  const left = useSharedValue(1);
  useEffect(() => {
    left.set(withTiming(0, { duration, easing: Easing.linear }));
  }, [duration, left]);
  const look = useAnimatedStyle(() => ({ width: normalize(117) * left.get() }));
  return (
    <View style={styles.over}>
      <Animated.View style={[styles.cover, look]} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', alignSelf: 'stretch', height: normalize(180), justifyContent: 'center' },
  halo: { height: normalize(180), position: 'absolute', width: normalize(180) },
  picture: { height: normalize(128), width: normalize(128) },
  over: { alignItems: 'flex-end', height: normalize(73), position: 'absolute', width: normalize(117) },
  cover: { backgroundColor: THEME.page, borderRadius: normalize(10), height: '100%', opacity: 0.7 },
});

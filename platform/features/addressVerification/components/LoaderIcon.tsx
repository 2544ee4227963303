import { useEffect } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { CdnImages } from '@/platform/ui/CdnImages';
import { Image } from '@/platform/ui/Image';

const REVEAL_MS = 6_000;
/** The width of the document in the picture, which has an empty margin. */
const OVERLAY_WIDTH = normalize(117);

interface Props {
  uri: string;
  customContainerStyle?: StyleProp<ViewStyle>;
  /** While loading, the picture is revealed from left to right. */
  isLoading?: boolean;
}

/** A picture of a document in front of a round glow. Despite its name, it is not only for loading. */
export const LoaderIcon = ({ uri, customContainerStyle, isLoading }: Props) => (
  <View style={[styles.box, customContainerStyle]}>
    <Image source={{ uri: CdnImages.bgCircle }} aria-hidden style={styles.halo} />
    <Image source={{ uri }} aria-hidden style={styles.picture} />
    {isLoading && <LoaderOverlay duration={REVEAL_MS} />}
  </View>
);

/** Darkens the picture at first, and shrinks to the right until nothing is covered any more. */
function LoaderOverlay({ duration }: { duration: number }) {
  const coveredShare = useSharedValue(1);
  useEffect(() => {
    coveredShare.set(withTiming(0, { duration, easing: Easing.linear }));
  }, [duration, coveredShare]);
  const coverStyle = useAnimatedStyle(() => ({ width: OVERLAY_WIDTH * coveredShare.get() }));
  return (
    <View style={styles.overlay}>
      <Animated.View style={[styles.cover, coverStyle]} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', alignSelf: 'stretch', height: normalize(180), justifyContent: 'center' },
  halo: { height: normalize(180), position: 'absolute', width: normalize(180) },
  picture: { height: normalize(128), width: normalize(128) },
  overlay: { alignItems: 'flex-end', height: normalize(73), position: 'absolute', width: OVERLAY_WIDTH },
  cover: {
    backgroundColor: THEME.page,
    borderBottomRightRadius: normalize(10),
    borderTopRightRadius: normalize(10),
    height: '100%',
    opacity: 0.7,
  },
});

import { type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated';
import { normalize } from '@/platform';

interface SlideLeftProps {
  /** The items. Their number must stay the same while they are shown. */
  children: readonly ReactNode[];
  /** How long each item stays in place, in ms. */
  slideDuration: number;
  /** How long it then takes to slide out, in ms. */
  slideTransitionDuration: number;
  /** Called with the index of each item when it appears. */
  onSlide: (index: number) => void;
}

/** Shows its children one after the other, in a loop. Each slides out to the left before the next one appears. */
export function SlideLeftHoc({ children, onSlide, ...timing }: SlideLeftProps) {
  const [index, setIndex] = useState(0);
  const handleSlide = useEffectEvent(onSlide);
  // A layout effect, so that related content changes in the same frame.
  useLayoutEffect(() => handleSlide(index), [index]);
  return (
    <View style={styles.box}>
      <Slide key={index} {...timing} onGone={() => setIndex((index + 1) % children.length)}>
        {children[index]}
      </Slide>
    </View>
  );
}

interface SlideProps extends Omit<SlideLeftProps, 'children' | 'onSlide'> {
  children: ReactNode;
  onGone: () => void;
}

function Slide({ children, slideDuration, slideTransitionDuration, onGone }: SlideProps) {
  const progress = useSharedValue(0);
  const handleGone = useEffectEvent(onGone);
  useEffect(() => {
    // With reduced motion, the item disappears without sliding, but not before its time is up.
    const slideOut = withTiming(1, { duration: slideTransitionDuration, reduceMotion: ReduceMotion.System });
    progress.set(withDelay(slideDuration, slideOut, ReduceMotion.Never));
    const timer = setTimeout(() => handleGone(), slideDuration + slideTransitionDuration);
    return () => clearTimeout(timer);
  }, [progress, slideDuration, slideTransitionDuration]);
  const slideOutStyle = useAnimatedStyle(() => ({
    opacity: 1 - progress.get(),
    transform: [{ translateX: -SLIDE_DISTANCE * progress.get() }],
  }));
  return <Animated.View style={slideOutStyle}>{children}</Animated.View>;
}

const SLIDE_DISTANCE = normalize(20);
const styles = StyleSheet.create({ box: { height: normalize(200) } });

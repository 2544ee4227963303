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
  /** Made once: a new list starts from its first item. */
  children: readonly ReactNode[];
  /** How long each stands still, and how long it takes to go. */
  slideDuration: number;
  slideTransitionDuration: number;
  /** The item of that place stands there now. */
  onSlide: (index: number) => void;
}

/** Shows one item after the other, over and over. */
export function SlideLeftHoc({ children, onSlide, ...timing }: SlideLeftProps) {
  const [index, setIndex] = useState(0);
  const tellSlide = useEffectEvent(onSlide);
  // Before it is drawn, so that what belongs to it changes in the same moment.
  useLayoutEffect(() => tellSlide(index), [index]);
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
  const gone = useSharedValue(0);
  const tellGone = useEffectEvent(onGone);
  useEffect(() => {
    // Without motion it leaves at once, but not before its time.
    const leave = withTiming(1, { duration: slideTransitionDuration });
    gone.set(withDelay(slideDuration, leave, ReduceMotion.Never));
    const timer = setTimeout(() => tellGone(), slideDuration + slideTransitionDuration);
    return () => clearTimeout(timer);
  }, [gone, slideDuration, slideTransitionDuration]);
  const leaving = useAnimatedStyle(() => ({
    opacity: 1 - gone.get(),
    transform: [{ translateX: -WAY * gone.get() }],
  }));
  return <Animated.View style={leaving}>{children}</Animated.View>;
}

const WAY = normalize(20);
const styles = StyleSheet.create({ box: { height: normalize(200) } });

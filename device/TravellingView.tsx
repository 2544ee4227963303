import { useEffect, useEffectEvent, useMemo } from 'react';
import type { ViewStyle } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';
import type { Journey, TravellingViewProps } from './TravellingView.types';

function animationOf({ stops, durationMs }: Journey): CSSAnimationProperties<ViewStyle> {
  const frames = stops.map(({ progress, x, y, opacity }) => [
    `${100 * progress}%`,
    { transform: [{ translateX: x }, { translateY: y }], ...(opacity !== undefined && { opacity }) },
  ]);
  return {
    animationDuration: durationMs,
    animationFillMode: 'both',
    animationName: Object.fromEntries(frames),
    animationTimingFunction: 'linear',
  };
}

/** Moves its content from point to point. Runs natively, so that it does not stutter while the app is busy. */
export function TravellingView({ journey, onArrival, style, ...rest }: TravellingViewProps) {
  const animation = useMemo(() => journey && animationOf(journey), [journey]);
  const arrive = useEffectEvent(() => onArrival?.());
  useEffect(() => {
    if (!journey) return;
    // The animation library does not report the end of such an animation.
    const timer = setTimeout(() => arrive(), journey.durationMs);
    return () => clearTimeout(timer);
  }, [journey]);
  return <Animated.View {...rest} style={[style, animation]} />;
}

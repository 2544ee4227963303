import type { StyleProp, ViewStyle } from 'react-native';
import { type AnimationName, animations } from '@/platform/assets/animations';
import { AutoPlayLottie } from './AutoPlayLottie';

/** This game shows only `loading` and `middlePageLoading`. The others are for other games of the platform. */
type Kind = 'live' | 'lineup' | 'loading' | 'middlePageLoading' | 'reminder' | 'popper';

/** A kind with a `size` is always shown in that size. The others take it from `style`. */
const KINDS: Record<Kind, { animation: AnimationName; size?: { width: number; height: number } }> = {
  live: { animation: 'ring_pulse', size: { width: 24, height: 24 } },
  lineup: { animation: 'loader', size: { width: 48, height: 24 } },
  loading: { animation: 'loader' },
  middlePageLoading: { animation: 'loader' },
  reminder: { animation: 'ring_pulse' },
  popper: { animation: 'sparkle' },
};

/** A small animation that repeats while it is mounted, such as the one of `Loader`. */
export function LiveIndicator({ type, style }: { type?: Kind; style?: StyleProp<ViewStyle> }) {
  if (!type) return null;
  const { animation, size } = KINDS[type];
  return <AutoPlayLottie autoPlay loop source={animations[animation]} style={size ?? style} />;
}

import { keyframes } from '@/device/AnimatedView';

/** The `motion` of a popup's backdrop. */
export const fadingIn = {
  animationDuration: 300,
  animationFillMode: 'both',
  animationName: keyframes({ from: { opacity: 0 }, to: { opacity: 1 } }),
} as const;

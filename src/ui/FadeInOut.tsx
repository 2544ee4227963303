import type { ReactNode } from 'react';
import { AnimatedView, keyframes } from '@/device/AnimatedView';

interface FadeInOutProps {
  children?: ReactNode;
  /** Each new value makes the children fade in again. */
  changingValue?: unknown;
}

/** Fades its children in. Despite the name, they disappear without an animation. */
export const FadeInOut = ({ children, changingValue }: FadeInOutProps) => (
  <AnimatedView key={String(changingValue)} motion={fadeIn}>
    {children}
  </AnimatedView>
);

const fadeIn = { animationDuration: 1_000, animationName: keyframes({ from: { opacity: 0 }, to: { opacity: 1 } }) };

import { useReducedMotion } from '@/device/AnimatedView';
import { Lottie } from '@/device/LottieView';
import type { LottieProps } from '@/device/LottieView.types';

interface Props extends LottieProps {
  /** An ornament: its first frame will do where the phone is asked for less motion. */
  canRest?: boolean;
}

/** An animation that starts as soon as it is seen, when told to. Whoever takes its controls starts it. */
export function AutoPlayLottie({ autoPlay = false, canRest, ref, ...rest }: Props) {
  const isStill = useReducedMotion() && canRest;
  return <Lottie {...rest} ref={ref} autoPlay={autoPlay && !ref && !isStill} />;
}

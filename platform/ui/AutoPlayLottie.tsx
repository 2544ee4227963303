import { useReducedMotion } from '@/device/AnimatedView';
import { Lottie } from '@/device/Lottie';
import type { LottieProps } from '@/device/Lottie.types';

interface Props extends LottieProps {
  /** For decorative animations: shows only the first frame if the user prefers reduced motion. */
  canRest?: boolean;
}

/** An animation that starts when mounted if `autoPlay` is set. With a `ref`, the caller starts it. */
export function AutoPlayLottie({ autoPlay = false, canRest, ref, ...rest }: Props) {
  const isStill = useReducedMotion() && canRest;
  return <Lottie {...rest} ref={ref} autoPlay={autoPlay && !ref && !isStill} />;
}

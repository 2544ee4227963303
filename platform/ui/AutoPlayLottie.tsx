import { useReducedMotion } from '@/device/AnimatedView';
import { Lottie } from '@/device/Lottie';
import type { LottieProps } from '@/device/Lottie.types';

interface Props extends LottieProps {
  /** For decorative animations: shows only the first frame if the user prefers reduced motion. */
  isDecorative?: boolean;
}

/** A Lottie animation. `autoPlay` starts it when it is mounted, unless the caller controls it through a `ref`. */
export function AutoPlayLottie({ autoPlay = false, isDecorative, ref, ...rest }: Props) {
  const isStill = useReducedMotion() && isDecorative;
  return <Lottie {...rest} ref={ref} autoPlay={autoPlay && !ref && !isStill} />;
}

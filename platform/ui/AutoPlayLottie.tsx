import { Lottie } from '@/device/LottieView';
import type { LottieProps } from '@/device/LottieView.types';

/** An animation that starts as soon as it is seen, when told to. Whoever takes its controls starts it. */
export function AutoPlayLottie({ autoPlay = false, ref, ...rest }: LottieProps) {
  return <Lottie {...rest} ref={ref} autoPlay={autoPlay && !ref} />;
}

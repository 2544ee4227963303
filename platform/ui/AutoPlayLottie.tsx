import { Lottie } from '@/device/LottieView';
import type { LottieProps } from '@/device/LottieView.types';

/** An animation that starts as soon as it is seen, when told to. */
export function AutoPlayLottie({ autoPlay = false, loop = false, ...rest }: LottieProps) {
  return <Lottie {...rest} autoPlay={autoPlay} loop={loop} />;
}

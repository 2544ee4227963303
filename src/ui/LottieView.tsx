import { type Ref, useEffect, useEffectEvent, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { LottieControls } from '@/device/LottieView.types';
import { type AnimationSource, animationAtHand, loadAnimation } from '@/src/animations/loadAnimation';

interface LottieViewProps {
  source: AnimationSource;
  loop?: boolean;
  speed?: number;
  style?: StyleProp<ViewStyle>;
  /** After the last frame; also when the animation cannot be loaded, since somebody waits for it. */
  onAnimationFinish?: () => void;
  /** Whoever takes the controls starts the animation; without them it starts by itself. */
  ref?: Ref<LottieControls>;
}

export function LottieView({ source, onAnimationFinish, ref, ...rest }: LottieViewProps) {
  const [playable, setPlayable] = useState(() => animationAtHand(source));
  const giveUp = useEffectEvent(() => onAnimationFinish?.());
  useEffect(() => {
    let isWanted = true;
    loadAnimation(source).then(
      (animation) => isWanted && setPlayable(animation),
      () => isWanted && giveUp(),
    );
    return () => {
      isWanted = false;
    };
  }, [source]);

  if (!playable) return <View style={rest.style} />;
  const { Player, document } = playable;
  return <Player {...rest} source={document} autoPlay={!ref} onEnd={onAnimationFinish} ref={ref} />;
}

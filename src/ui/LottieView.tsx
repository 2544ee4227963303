import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useReducedMotion } from '@/device/AnimatedView';
import { Lottie } from '@/device/Lottie';
import type { LottieControls } from '@/device/Lottie.types';
import { type AnimationSource, loadAnimation, loadedAnimation } from '@/src/animations/loadAnimation';

interface LottieViewProps {
  source: AnimationSource;
  loop?: boolean;
  /** If the player has turned on reduced motion, a decorative animation only shows its first frame. */
  isDecorative?: boolean;
  speed?: number;
  style?: StyleProp<ViewStyle>;
  /** Called after the last frame, and also if the animation cannot be loaded, as the caller may be waiting for it. */
  onAnimationFinish?: () => void;
  /** With a ref, the animation starts when the caller calls `play`. Without one, it starts automatically. */
  ref?: Ref<LottieControls>;
}

/** Plays a Lottie animation, which is loaded when it is first shown. `lottieUrl` lists the game's own. */
export function LottieView({ source, onAnimationFinish, isDecorative, ref, ...rest }: LottieViewProps) {
  const showsOnlyFirstFrame = useReducedMotion() && isDecorative;
  const [animation, setAnimation] = useState(() => loadedAnimation(source));
  const handleFinish = useEffectEvent(() => onAnimationFinish?.());
  useEffect(() => {
    let isCurrent = true;
    loadAnimation(source).then(
      (loaded) => isCurrent && setAnimation(loaded),
      () => isCurrent && handleFinish(),
    );
    return () => {
      isCurrent = false;
    };
  }, [source]);

  const lottie = useRef<LottieControls>(null);
  /** The frames that were requested before the animation had loaded. */
  const requestedFrames = useRef<Parameters<LottieControls['play']>>(undefined);
  useImperativeHandle(ref, () => ({
    play: (...frames) => {
      if (lottie.current) lottie.current.play(...frames);
      else requestedFrames.current = frames;
    },
  }));
  useEffect(() => {
    if (!animation || !requestedFrames.current) return;
    lottie.current?.play(...requestedFrames.current);
    requestedFrames.current = undefined;
  }, [animation]);

  if (!animation) return <View style={rest.style} />;
  return (
    <Lottie
      {...rest}
      source={animation}
      autoPlay={!ref && !showsOnlyFirstFrame}
      onEnd={onAnimationFinish}
      ref={lottie}
    />
  );
}

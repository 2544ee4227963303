import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useReducedMotion } from '@/device/AnimatedView';
import { Lottie } from '@/device/Lottie';
import type { LottieControls } from '@/device/Lottie.types';
import { type AnimationSource, loadAnimation, loadedAnimation } from '@/src/animations/loadAnimation';

interface LottieViewProps {
  source: AnimationSource;
  loop?: boolean;
  /** With reduced motion, only the first frame is shown. */
  isDecorative?: boolean;
  speed?: number;
  style?: StyleProp<ViewStyle>;
  /** Called after the last frame, and also if the animation cannot be loaded, as the caller may be waiting for it. */
  onAnimationFinish?: () => void;
  /** A caller that takes the controls starts the animation. Without them, it starts automatically. */
  ref?: Ref<LottieControls>;
}

export function LottieView({ source, onAnimationFinish, isDecorative, ref, ...rest }: LottieViewProps) {
  const isStill = useReducedMotion() && isDecorative;
  const [document, setDocument] = useState(() => loadedAnimation(source));
  const finish = useEffectEvent(() => onAnimationFinish?.());
  useEffect(() => {
    let isCurrent = true;
    loadAnimation(source).then(
      (loaded) => isCurrent && setDocument(loaded),
      () => isCurrent && finish(),
    );
    return () => {
      isCurrent = false;
    };
  }, [source]);

  const player = useRef<LottieControls>(null);
  /** The frames that were requested before the document had loaded. */
  const requestedFrames = useRef<Parameters<LottieControls['play']>>(undefined);
  useImperativeHandle(ref, () => ({
    play: (...frames) => {
      if (player.current) player.current.play(...frames);
      else requestedFrames.current = frames;
    },
  }));
  useEffect(() => {
    if (!document || !requestedFrames.current) return;
    player.current?.play(...requestedFrames.current);
    requestedFrames.current = undefined;
  }, [document]);

  if (!document) return <View style={rest.style} />;
  return <Lottie {...rest} source={document} autoPlay={!ref && !isStill} onEnd={onAnimationFinish} ref={player} />;
}

/*
 * Plays a sound and a pulse of one second when it mounts, then tells the parent through
 * `onFinished`. A timer decides the end, not the animation, so both take their length from
 * `DURATION_MS`.
 */
import { useEffect, useEffectEvent } from 'react';
import { AnimatedView, keyframes } from '@/device/AnimatedView';
import type { Motion } from '@/device/AnimatedView.types';
import { safeZoneImages } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import { gameTableVariables } from '../../engine/gameTableVariables';
import { SoundController, SoundType } from '../../engine/SoundController';

const DURATION_MS = 1000;

/** A badge that grows and shrinks on a cell where two pawns of one colour have become safe. */
export function SafeZoneAnimation({ onFinished }: { onFinished: () => void }) {
  // `GameAnimations` passes a new callback on each render. As a dependency of the effect below, it
  // would replay the sound and restart the timer.
  const end = useEffectEvent(onFinished);
  useEffect(() => {
    SoundController.getInstance().playSound(SoundType.SAFE_ZONE);
    const timer = setTimeout(() => end(), DURATION_MS);
    return () => clearTimeout(timer);
  }, []);
  const size = gameTableVariables.CellWidth;
  return (
    <AnimatedView motion={PULSE}>
      <Image source={safeZoneImages.safeZone} width={size} height={size} resizeMode="cover" />
    </AnimatedView>
  );
}

/**
 * The scale reaches 2 at 500 ms and is back at 0 at 1000 ms, so nothing is visible when the timer
 * ends the effect.
 */
const PULSE: Motion = {
  animationDuration: DURATION_MS,
  animationFillMode: 'both',
  animationName: keyframes({
    from: { transform: [{ scale: 0 }] },
    '50%': { transform: [{ scale: 2 }] },
    to: { transform: [{ scale: 0 }] },
  }),
  animationTimingFunction: 'ease-in-out',
};

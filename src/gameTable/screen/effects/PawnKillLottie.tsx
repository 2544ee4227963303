import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { lottieUrl } from '@/src/animations/lottieUrl';
import { LottieView } from '@/src/ui/LottieView';
import { gameTableVariables } from '../../engine/gameTableVariables';
import { SoundController, SoundType } from '../../engine/SoundController';

/** How long after its last frame the effect ends if the sound has not played to its end, such as when it is off. */
const MAX_SOUND_DELAY_MS = 500;

/** The burst on the cell where a pawn was captured. It ends with its sound. */
export function PawnKillLottie({ onKillAnimation }: { onKillAnimation: () => void }) {
  const [isAnimationOver, setIsAnimationOver] = useState(false);
  const end = useEffectEvent(onKillAnimation);
  useEffect(() => {
    const loop = false;
    SoundController.getInstance().playSound(SoundType.PAWN_KILL, loop, (isPlayed) => isPlayed && end());
  }, []);
  useEffect(() => {
    if (!isAnimationOver) return;
    const timer = setTimeout(() => end(), MAX_SOUND_DELAY_MS);
    return () => clearTimeout(timer);
  }, [isAnimationOver]);
  const cell = gameTableVariables.CellWidth;
  const size = { height: 1.7 * cell, width: 1.7 * cell };
  // The burst is centred on the cell, whose top-left corner is at 0.
  return (
    <View style={[styles.burst, size, { left: -0.4 * cell, top: -0.4 * cell }]}>
      <LottieView
        source={lottieUrl.pawnKill}
        loop={false}
        style={size}
        onAnimationFinish={() => setIsAnimationOver(true)}
      />
    </View>
  );
}

const styles = StyleSheet.create({ burst: { position: 'absolute' } });

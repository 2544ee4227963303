import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { lottieUrl } from '@/src/animations/lottieUrl';
import { LottieView } from '@/src/ui/LottieView';
import { gameTableVariables } from '../../engine/gameTableVariables';
import { SoundController, SoundType } from '../../engine/SoundController';

/** Counted from the last frame: the sound is over by then, even if its end is not reported. */
const GRACE_MS = 500;

/** The burst on the cell where a pawn is captured, which lasts as long as its sound. */
export function PawnKillLottie({ onKillAnimation }: { onKillAnimation: () => void }) {
  const [hasStopped, setHasStopped] = useState(false);
  const end = useEffectEvent(onKillAnimation);
  useEffect(() => {
    SoundController.getInstance().playSound(SoundType.PAWN_KILL, false, (isPlayed) => isPlayed && end());
  }, []);
  useEffect(() => {
    if (!hasStopped) return;
    const timer = setTimeout(() => end(), GRACE_MS);
    return () => clearTimeout(timer);
  }, [hasStopped]);
  const cell = gameTableVariables.CellWidth;
  const size = { height: 1.7 * cell, width: 1.7 * cell };
  return (
    <View style={[styles.burst, size, { left: -0.4 * cell, top: -0.4 * cell }]}>
      <LottieView source={lottieUrl.pawnKill} loop={false} style={size} onAnimationFinish={() => setHasStopped(true)} />
    </View>
  );
}

const styles = StyleSheet.create({ burst: { position: 'absolute' } });

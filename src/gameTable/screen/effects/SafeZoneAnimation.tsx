import { useEffect, useEffectEvent } from 'react';
import Animated, { css } from 'react-native-reanimated';
import { safeZoneImages } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import { gameTableVariables } from '../../engine/gameTableVariables';
import { SoundController, SoundType } from '../../engine/SoundController';

const DURATION_MS = 1000;

/** A badge that swells and shrinks on the cell that two pawns of a colour have made safe. */
export function SafeZoneAnimation({ onFinished }: { onFinished: () => void }) {
  const end = useEffectEvent(onFinished);
  useEffect(() => {
    SoundController.getInstance().playSound(SoundType.SAFE_ZONE);
    const timer = setTimeout(() => end(), DURATION_MS);
    return () => clearTimeout(timer);
  }, []);
  const size = gameTableVariables.CellWidth;
  return (
    <Animated.View style={styles.pulse}>
      <Image source={safeZoneImages.safeZone} width={size} height={size} resizeMode="cover" />
    </Animated.View>
  );
}

const styles = css.create({
  pulse: {
    animationDuration: DURATION_MS,
    animationFillMode: 'both',
    animationName: {
      from: { transform: [{ scale: 0 }] },
      '50%': { transform: [{ scale: 2 }] },
      to: { transform: [{ scale: 0 }] },
    },
    animationTimingFunction: 'ease-in-out',
  },
});

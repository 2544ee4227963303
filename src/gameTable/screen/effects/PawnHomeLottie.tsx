import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { lottieUrl } from '@/src/animations/lottieUrl';
import { LottieView } from '@/src/ui/LottieView';
import { gameTableVariables } from '../../engine/gameTableVariables';
import { SoundController, SoundType } from '../../engine/SoundController';

/** The animation and sound for a pawn that has got home. It rises over the centre of the board. */
export function PawnHomeLottie({ onEndAnimation }: { onEndAnimation: () => void }) {
  useEffect(() => SoundController.getInstance().playSound(SoundType.PAWN_HOME), []);
  const cell = gameTableVariables.CellWidth;
  const size = { height: 5 * cell, width: 2 * cell };
  // The position is relative to the top-left corner of the pawn's cell.
  return (
    <View style={[styles.celebration, size, { left: -0.5 * cell, top: -3 * cell }]}>
      <LottieView
        source={lottieUrl.pawnHome}
        loop={false}
        speed={0.7}
        style={size}
        onAnimationFinish={onEndAnimation}
      />
    </View>
  );
}

const styles = StyleSheet.create({ celebration: { borderRadius: 4, position: 'absolute' } });

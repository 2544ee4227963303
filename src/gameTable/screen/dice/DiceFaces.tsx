import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { AnimatedView, keyframes } from '@/device/AnimatedView';
import type { Motion } from '@/device/AnimatedView.types';
import type { ImageSource } from '@/src/images/ImageSource';
import { diceImages } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import { tumbling } from './tumbling';

const FACES = Object.entries(diceImages);

interface DiceFacesProps {
  size: { height: number; width: number };
  /** The number to show; 0 until the roll is over. */
  face: number;
  isRolling: boolean;
}

/** All six faces are mounted from the start, because loading one during the roll would leave a gap. */
export const DiceFaces = ({ size, face, isRolling }: DiceFacesProps) => (
  <AnimatedView
    role="img"
    aria-hidden={!face}
    aria-label={face ? `Rolled ${face}` : undefined}
    motion={isRolling ? TOSSING : undefined}
    style={[styles.faces, size]}
  >
    {FACES.map(([value, picture]) => (
      <Face
        key={value}
        size={size}
        value={Number(value)}
        picture={picture}
        isRolling={isRolling}
        isShown={!isRolling && Number(value) === face}
      />
    ))}
  </AnimatedView>
);

interface FaceProps {
  size: DiceFacesProps['size'];
  value: number;
  picture: ImageSource;
  isRolling: boolean;
  isShown: boolean;
}

/** Memoised, so that only faces that change re-render: all six at once would delay the pawn that is moving. */
const Face = memo(({ size, value, picture, isRolling, isShown }: FaceProps) => (
  <AnimatedView
    motion={isRolling ? tumbling[value] : isShown ? LANDING : undefined}
    style={[styles.face, (isRolling || isShown) && styles.visible]}
  >
    <Image source={picture} {...size} />
  </AnimatedView>
));

const TOSSING: Motion = {
  animationDuration: 500,
  animationIterationCount: 'infinite',
  animationName: keyframes({
    from: { transform: [{ scale: 1 }, { rotate: '0deg' }] },
    '30%': { transform: [{ scale: 1.2 }, { rotate: '-14deg' }] },
    '70%': { transform: [{ scale: 1.2 }, { rotate: '14deg' }] },
    to: { transform: [{ scale: 1 }, { rotate: '0deg' }] },
  }),
  animationTimingFunction: 'ease-in-out',
};

const LANDING: Motion = {
  animationDuration: 180,
  animationName: keyframes({ from: { transform: [{ scale: 1.35 }] }, to: { transform: [{ scale: 1 }] } }),
  animationTimingFunction: 'ease-out',
};

const styles = StyleSheet.create({
  faces: { position: 'absolute' },
  face: { opacity: 0, position: 'absolute' },
  visible: { opacity: 1 },
});

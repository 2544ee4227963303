import { memo } from 'react';
import Animated, { css } from 'react-native-reanimated';
import type { ImageSource } from '@/src/images/ImageSource';
import { diceImages } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import { tumbling } from './tumbling';

const FACES = Object.entries(diceImages);

interface DiceFacesProps {
  size: { height: number; width: number };
  /** 0 before the roll is over. */
  face: number;
  isRolling: boolean;
}

/** All faces are there from the start: one that had to be loaded first would leave a gap in the roll. */
export const DiceFaces = ({ size, face, isRolling }: DiceFacesProps) => (
  <Animated.View
    role="img"
    aria-hidden={!face}
    aria-label={`Rolled ${face}`}
    style={[styles.faces, size, isRolling && styles.tossed]}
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
  </Animated.View>
);

interface FaceProps {
  size: DiceFacesProps['size'];
  value: number;
  picture: ImageSource;
  isRolling: boolean;
  isShown: boolean;
}

/** Drawn again only when it turns up or away itself: six at once would hold up the pawn that lands just then. */
const Face = memo(({ size, value, picture, isRolling, isShown }: FaceProps) => (
  <Animated.View style={[styles.face, isRolling && [styles.rolling, tumbling[value]], isShown && styles.shown]}>
    <Image source={picture} {...size} />
  </Animated.View>
));

const styles = css.create({
  faces: { position: 'absolute' },
  tossed: {
    animationDuration: 500,
    animationIterationCount: 'infinite',
    animationName: {
      from: { transform: [{ scale: 1 }, { rotate: '0deg' }] },
      '30%': { transform: [{ scale: 1.2 }, { rotate: '-14deg' }] },
      '70%': { transform: [{ scale: 1.2 }, { rotate: '14deg' }] },
      to: { transform: [{ scale: 1 }, { rotate: '0deg' }] },
    },
    animationTimingFunction: 'ease-in-out',
  },
  face: { opacity: 0, position: 'absolute' },
  rolling: { opacity: 1 },
  shown: {
    animationDuration: 180,
    // Told, because in a browser the rolling's own count would stay.
    animationIterationCount: 1,
    animationName: { from: { transform: [{ scale: 1.35 }] }, to: { transform: [{ scale: 1 }] } },
    animationTimingFunction: 'ease-out',
    opacity: 1,
  },
});

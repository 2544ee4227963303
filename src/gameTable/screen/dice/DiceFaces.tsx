import { View } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import { diceImages } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';

const FACES = Object.entries(diceImages);

interface DiceFacesProps {
  size: { height: number; width: number };
  /** 0 before the roll is over. */
  face: number;
}

/** All faces are there from the start: one that had to be loaded first would leave a gap after the roll. */
export const DiceFaces = ({ size, face }: DiceFacesProps) => (
  <View role="img" style={[styles.faces, size]} aria-hidden={!face} aria-label={`Rolled ${face}`}>
    {FACES.map(([value, picture]) => (
      <Animated.View key={value} style={[styles.face, Number(value) === face && styles.shown]}>
        <Image source={picture} {...size} />
      </Animated.View>
    ))}
  </View>
);

const styles = css.create({
  faces: { position: 'absolute' },
  face: { opacity: 0, position: 'absolute' },
  shown: {
    animationDuration: 180,
    animationName: { from: { transform: [{ scale: 1.35 }] }, to: { transform: [{ scale: 1 }] } },
    animationTimingFunction: 'ease-out',
    opacity: 1,
  },
});

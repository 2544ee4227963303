import { memo, useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { normalize } from '@/platform';
import { profileImage } from '@/src/images/lobbyImageSets';
import { Image } from '@/src/ui/Image';
import { statesCoordinates } from './statesCoordinates';

const FALL_MS = 2_000;
const START_OFFSET = normalize(-20);
const START_SCALE = 3;
const FACE_SIZE = normalize(12);
/** From a state's position to the top left corner of its face, in design units. */
const FACE_OFFSET = { left: -4, top: -7 };

const getRandomProfileImage = () => profileImage[Math.floor(Math.random() * profileImage.length)];

interface PointerProps {
  state: string;
  playerCount: number;
}

/** A face that marks a state on the map of a contest's players. It stays the same if all leave and others join. */
export const Pointer = memo(({ state, playerCount }: PointerProps) => {
  const [face] = useState(getRandomProfileImage);
  const { top = 0, left = 0 } = statesCoordinates[state] ?? {};
  const progress = useSharedValue(0);
  useEffect(() => progress.set(withTiming(1, { duration: FALL_MS, easing: Easing.bounce })), [progress]);
  const position = { left: normalize(left + FACE_OFFSET.left), top: normalize(top + FACE_OFFSET.top) };
  const fallingStyle = useAnimatedStyle(() => {
    const remaining = 1 - progress.get();
    return { transform: [{ scale: 1 + (START_SCALE - 1) * remaining }, { translateY: START_OFFSET * remaining }] };
  });
  if (playerCount === 0) return null;
  return (
    <Animated.View style={[styles.pointer, position, fallingStyle]}>
      <Image source={face} width={FACE_SIZE} height={FACE_SIZE} />
    </Animated.View>
  );
});

const styles = StyleSheet.create({ pointer: { position: 'absolute' } });

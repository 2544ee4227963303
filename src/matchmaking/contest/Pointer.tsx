import { memo, useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { normalize } from '@/platform';
import { profileImage } from '@/src/images/lobbyTables';
import { Image } from '@/src/ui/Image';
import { statesCoordinates } from './statesCoordinates';

const FALL_MS = 2_000;
const FALL_FROM = normalize(-20);
const SIZE = normalize(12);

const getRandomProfileImage = () => profileImage[Math.floor(Math.random() * profileImage.length)];

interface PointerProps {
  state: string;
  playerCount: number;
}

/** Marks a state that players have joined from. Keeps its face if all of them leave and new ones join. */
export const Pointer = memo(({ state, playerCount }: PointerProps) => {
  const [face] = useState(getRandomProfileImage);
  const { top = 0, left = 0 } = statesCoordinates[state] ?? {};
  const fallen = useSharedValue(0);
  useEffect(() => fallen.set(withTiming(1, { duration: FALL_MS, easing: Easing.bounce })), [fallen]);
  const falling = useAnimatedStyle(() => {
    const above = 1 - fallen.get();
    return { transform: [{ scale: 1 + 2 * above }, { translateY: FALL_FROM * above }] };
  });
  if (playerCount === 0) return null;
  return (
    <Animated.View style={[styles.pointer, { left: normalize(left - 4), top: normalize(top - 7) }, falling]}>
      <Image source={face} width={SIZE} height={SIZE} />
    </Animated.View>
  );
});

const styles = StyleSheet.create({ pointer: { position: 'absolute' } });

import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withRepeat, withTiming } from 'react-native-reanimated';
import { normalize } from '@/platform';
import { BATTLE_RESULT_TYPE } from '@/protocol/tableValues';
import { useShallowSelector } from '@/src/core/store';
import { END_GAME_POPUP } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { DEFAULT_GAME_TABLE_THEME } from '@/src/ui/theme/DEFAULT_GAME_TABLE_THEME';
import { ownResult } from '../result/endingOf';
import { ModalScreen } from './ModalScreen';

/** The badge grows and shrinks back four times, like a heartbeat. */
const BEATS = 4;
const HALF_BEAT_MS = 700;

/** A dialog that says whether the player has won. Stays until another dialog replaces it. Not opened anywhere yet. */
export function GameResult() {
  const hasWon = useShallowSelector(({ gameTable }) => ownResult(gameTable)?.resultType === BATTLE_RESULT_TYPE.WIN);
  return (
    <ModalScreen backdropOpacity={0.8} style={styles.centre}>
      {hasWon ? (
        <WinItem />
      ) : (
        <Text fontSize={24} weight="bold" textAlign="center">
          Game Ended
        </Text>
      )}
    </ModalScreen>
  );
}

function WinItem() {
  const beat = useSharedValue(0);
  useEffect(() => {
    const shrinksBack = true;
    beat.set(withRepeat(withTiming(1, { duration: HALF_BEAT_MS }), 2 * BEATS, shrinksBack));
  }, [beat]);
  const pulse = useAnimatedStyle(() => ({ transform: [{ scale: 1 + 0.2 * beat.get() }] }));
  return (
    <Animated.View style={[styles.badge, pulse]}>
      <Image source={END_GAME_POPUP.winBattle} width={normalize(100)} height={normalize(60)} />
      {['Congratulations!', 'You won'].map((line) => (
        <Text
          key={line}
          fontSize={24}
          weight="bold"
          textAlign="center"
          color={DEFAULT_GAME_TABLE_THEME.endGameScreen.modalText}
        >
          {line}
        </Text>
      ))}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  centre: { alignItems: 'center', justifyContent: 'center' },
  badge: { alignItems: 'center' },
});

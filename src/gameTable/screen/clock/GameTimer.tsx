import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSelector } from 'react-redux';
import { normalize } from '@/platform';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { type RootState, useShallowSelector } from '@/src/core/store';
import { uiEventBus } from '@/src/core/uiEventBus';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';
import { gameTableVariables } from '../../engine/gameTableVariables';
import { TOAST } from '../tips/TOAST';
import { useShake } from '../useShake';
import { GameTableCountDown } from './GameTableCountDown';
import { clockMarks } from './gameTimerMarks';
import { useClockEnd } from './useClockEnd';

const { background, text_color, extra_time, red_timer } = DEFAULT_LOBBY_THEME.gameTable.game_timer;

const FINAL_TURN_TOAST_MS = 3000;
const SHAKE_DEGREES = [10, -10, 10, -10, 10, -10, 10, -10, 10, 0];
const SHAKE_MS = 2000;

/** The match clock above the board. When it has run out, a sign and a toast announce the final turns. */
export function GameTimer() {
  const finalTurnPlayers = useSelector(
    ({ gameTable }: RootState) => gameTable.gameState.servVars.playersListFinalTurn ?? '',
  );
  useEffect(() => {
    if (!finalTurnPlayers) return;
    const toast = EM_UI_EVENTS.GAME_TABLE.TOAST;
    uiEventBus.emit(toast, { type: TOAST.FINAL_TURN });
    const hideToast = { type: TOAST.NONE, targetToast: TOAST.FINAL_TURN };
    const timer = setTimeout(() => uiEventBus.emit(toast, hideToast), FINAL_TURN_TOAST_MS);
    return () => clearTimeout(timer);
  }, [finalTurnPlayers]);

  const onClockEnd = useClockEnd();
  const { GameBoardTop, CellWidth } = gameTableVariables;
  return (
    <View style={[styles.place, { top: GameBoardTop - CellWidth / 2 }]}>
      {finalTurnPlayers ? <FinalTurnSign /> : <MatchClock onEnd={onClockEnd} />}
    </View>
  );
}

const FinalTurnSign = () => (
  <View style={[styles.box, styles.sign]}>
    <Text fontSize={12} weight="semibold">
      Final
    </Text>
    <Text fontSize={12} weight="semibold">
      Turn
    </Text>
  </View>
);

function MatchClock({ onEnd }: { onEnd: () => void }) {
  const { endTime, matchSeconds, isPaused, isOver } = useShallowSelector(({ gameTable }) => {
    const { gameTimerEndTs = 0, gameDuration = 0, isGamePaused } = gameTable.gameState.servVars;
    return {
      endTime: Number(gameTimerEndTs),
      matchSeconds: Number(gameDuration) / 1000,
      // The match clock stops while a player uses extra time.
      isPaused: isGamePaused === 'true',
      isOver: Object.keys(gameTable.gameResult).length > 0,
    };
  });
  const [isLastMinute, setIsLastMinute] = useState(false);
  const previousSecondsLeft = useRef<number>(undefined);
  const { style, shake } = useShake(SHAKE_DEGREES, SHAKE_MS);

  const startShaking = useEffectEvent(shake);
  useEffect(() => {
    if (isPaused) startShaking();
  }, [isPaused]);

  const onTick = (secondsLeft: number) => {
    const marks = clockMarks(previousSecondsLeft.current, secondsLeft, matchSeconds);
    previousSecondsLeft.current = secondsLeft;
    setIsLastMinute(marks.isLastMinute);
    if (marks.isMarkReached) shake();
  };

  const color = isPaused ? extra_time : isLastMinute ? red_timer : text_color;
  return (
    <Animated.View style={[styles.box, isLastMinute && styles.lastMinute, style]}>
      <Text fontSize={10} color={isPaused ? extra_time : text_color}>
        {isPaused ? 'Timer Paused' : 'Time Left'}
      </Text>
      <GameTableCountDown
        type="MS"
        separator=":"
        endTime={endTime}
        gameDuration={matchSeconds}
        isPaused={isPaused || isOver || !endTime}
        color={color}
        onChange={onTick}
        onFinish={onEnd}
      />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  place: { alignSelf: 'center', pointerEvents: 'none', position: 'absolute' },
  box: {
    alignItems: 'center',
    backgroundColor: background,
    borderColor: COLORS.White2,
    borderRadius: normalize(10),
    borderWidth: 1,
    marginTop: normalize(10),
    minWidth: normalize(84),
    paddingHorizontal: normalize(10),
    paddingVertical: normalize(3),
  },
  sign: { marginTop: normalize(18) },
  lastMinute: { borderColor: red_timer },
});

import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { announce } from '@/device/screenReader';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { uiEventBus } from '@/src/core/uiEventBus';
import { Text } from '@/src/ui/Text';

interface Props {
  onTimerStart: () => void;
  onTimerEnd: () => void;
}

/** The countdown in the table's loader. Appears once the server reports that all players are there. */
export function GameStartsInComponent({ onTimerStart, onTimerEnd }: Props) {
  // An object, so that each change starts the timer below again, even with the same number.
  const [countdown, setCountdown] = useState<{ secondsLeft: number }>();
  const start = useEffectEvent((startDelay: number) => {
    setCountdown({ secondsLeft: startDelay / 1_000 });
    onTimerStart();
    announce(`Game starts in ${Math.ceil(startDelay / 1_000)}`);
  });
  useEffect(() => uiEventBus.on(EM_UI_EVENTS.GAME_TABLE.START_COUNTDOWN, ({ startDelay }) => start(startDelay)), []);

  const countSecond = useEffectEvent((secondsLeft: number) => {
    if (secondsLeft > 1) setCountdown({ secondsLeft: secondsLeft - 1 });
    else onTimerEnd();
  });
  useEffect(() => {
    if (!countdown) return;
    const timer = setTimeout(() => countSecond(countdown.secondsLeft), 1_000);
    return () => clearTimeout(timer);
  }, [countdown]);

  if (!countdown) return null;
  return (
    <View style={styles.column}>
      <Text fontSize={14}>GAME STARTS IN</Text>
      <Text fontSize={90} weight="bold">
        {Math.ceil(countdown.secondsLeft)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({ column: { alignItems: 'center' } });

import { useEffect, useEffectEvent } from 'react';
import { useServerClock } from '@/src/network/useServerClock';
import { formatTime } from './formatTime';
import { type FontWeight, Text } from './Text';
import { COLORS } from './theme/COLORS';

interface SimpleCountDownProps {
  /** In server time, in epoch milliseconds. */
  endTime: number;
  /** Called once the end has passed, also if it already had when the countdown appeared. */
  onTimerEnd?: () => void;
  prefix?: string;
  fontSize?: number;
  fontWeight?: FontWeight;
  color?: string;
}

/** A text such as "Starts in 04 m 09 sec", which counts down to a time on the server's clock. */
export function SimpleCountDown({ endTime, onTimerEnd, prefix = 'Starts in ', ...text }: SimpleCountDownProps) {
  const { fontSize = 10, fontWeight = 'medium', color = COLORS.White } = text;
  /** -1 once the end has passed. */
  const secondsLeft = useServerClock((now) => Math.max(-1, Math.floor((endTime - now) / 1000)));
  const isOver = secondsLeft < 0;
  const handleEnd = useEffectEvent(() => onTimerEnd?.());
  useEffect(() => {
    if (isOver) handleEnd();
  }, [isOver]);
  const timeLeft = formatTime(Math.max(0, secondsLeft), 'mm m ss sec');
  return (
    // As a timer, it isn't read each second, not even where changes are announced.
    <Text role="timer" fontSize={fontSize} weight={fontWeight} color={color}>{`${prefix}${timeLeft}`}</Text>
  );
}

import { useEffect, useEffectEvent, useState } from 'react';
import { TimeSyncUtil } from '@/src/network/TimeSyncUtil';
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

const exactSecondsUntil = (time: number) => TimeSyncUtil.calculateDiff(time) / 1000;

/** A text such as "Starts in 04 m 09 sec", which counts down to a time on the server's clock. */
export function SimpleCountDown({ endTime, onTimerEnd, prefix = 'Starts in ', ...text }: SimpleCountDownProps) {
  const { fontSize = 10, fontWeight = 'medium', color = COLORS.White } = text;
  const [secondsLeft, setSecondsLeft] = useState(() => exactSecondsUntil(endTime));
  const handleEnd = useEffectEvent(() => onTimerEnd?.());

  useEffect(() => {
    const tick = () => {
      const left = exactSecondsUntil(endTime);
      setSecondsLeft(Math.max(0, left));
      if (left >= 0) return;
      clearInterval(timer);
      handleEnd();
    };
    const timer = setInterval(tick, 1000);
    tick();
    return () => clearInterval(timer);
  }, [endTime]);

  const timeLeft = formatTime(Math.max(0, secondsLeft), 'mm m ss sec');
  return <Text fontSize={fontSize} weight={fontWeight} color={color}>{`${prefix}${timeLeft}`}</Text>;
}

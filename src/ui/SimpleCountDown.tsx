import { useEffect, useEffectEvent, useState } from 'react';
import { TimeSyncUtil } from '@/src/network/TimeSyncUtil';
import { formatTime } from './formatTime';
import { type FontWeight, Text } from './Text';
import { COLORS } from './theme/COLORS';

interface SimpleCountDownProps {
  /** In server time, in epoch milliseconds. */
  endTime: number;
  /** Called when the end has passed, even if it had passed from the start. */
  onTimerEnd?: () => void;
  prefix?: string;
  fontSize?: number;
  fontWeight?: FontWeight;
  color?: string;
}

const exactSecondsUntil = (time: number) => TimeSyncUtil.calculateDiff(time) / 1000;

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

  const [minutes, seconds] = formatTime(Math.max(0, secondsLeft), 'mm:ss').split(':');
  return <Text fontSize={fontSize} weight={fontWeight} color={color}>{`${prefix}${minutes} m ${seconds} sec`}</Text>;
}

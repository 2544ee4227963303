import { useState } from 'react';
import { useScreenOn } from '@/device/wakeLock';
import { TimeSyncUtil } from '@/src/network/TimeSyncUtil';
import { SimpleCountDown } from '@/src/ui/SimpleCountDown';

interface SearchCountDownProps {
  /** On the server's clock, in epoch ms. Also use it as the `key`, since another end needs a new countdown. */
  endTime: number;
  prefix?: string;
  color?: string;
  onTimerEnd?: () => void;
}

/** Counts down to a time in the future, and then disappears. The search itself ends when the server says so. */
export function SearchCountDown({ endTime, prefix = '', color, onTimerEnd }: SearchCountDownProps) {
  const [isShown, setIsShown] = useState(() => TimeSyncUtil.calculateDiff(endTime) > 0);
  useScreenOn('search', isShown);
  if (!isShown) return null;
  const end = () => {
    setIsShown(false);
    onTimerEnd?.();
  };
  return (
    <SimpleCountDown
      endTime={endTime}
      prefix={prefix}
      fontSize={16}
      fontWeight="semibold"
      color={color}
      onTimerEnd={end}
    />
  );
}

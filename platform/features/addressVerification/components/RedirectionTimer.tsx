import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { frontTimeout } from '@/device/awakeTime';
import { FONTS } from '@/platform/core/theme/FONTS';
import { fontType, TXText } from '@/platform/core/theme/TXText';

/** Goes on by itself when the seconds are over. Only those count in which the player can read what stands beside it. */
export function RedirectionTimer({ navigate, seconds = 5 }: { navigate: () => void; seconds?: number }) {
  const [secondsLeft, setSecondsLeft] = useState(seconds);
  const isRead = useIsFocused();
  const goOn = useEffectEvent(navigate);
  useEffect(() => {
    if (!isRead) return;
    if (secondsLeft > 0) return frontTimeout(() => setSecondsLeft(secondsLeft - 1), 1_000);
    goOn();
  }, [secondsLeft, isRead]);
  return (
    <TXText type={fontType.BC_12} weight={FONTS.medium}>
      {`00:${String(secondsLeft).padStart(2, '0')}`}
    </TXText>
  );
}

import { useEffect, useEffectEvent } from 'react';
import { FONTS } from '@/platform/core/theme/FONTS';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { useCountdown } from '@/platform/ui/useCountdown';

/** Goes on by itself when the seconds are over. */
export function RedirectionTimer({ navigate, seconds = 5 }: { navigate: () => void; seconds?: number }) {
  const [secondsLeft] = useCountdown(seconds);
  const goOn = useEffectEvent(navigate);
  const isOver = secondsLeft <= 0;
  useEffect(() => {
    if (isOver) goOn();
  }, [isOver]);
  return (
    <TXText type={fontType.BC_12} weight={FONTS.medium}>
      {`00:${String(secondsLeft).padStart(2, '0')}`}
    </TXText>
  );
}

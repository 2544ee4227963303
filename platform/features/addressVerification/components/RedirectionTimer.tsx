/*
 * Shows a countdown in which each second is a state change, whose render starts the timer for the
 * next second.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { foregroundTimeout } from '@/device/awakeTime';
import { FONTS } from '@/platform/core/theme/FONTS';
import { fontType, TXText } from '@/platform/core/theme/TXText';

/** Calls `navigate` after a countdown, which pauses while another screen or app is in front. */
export function RedirectionTimer({ navigate, seconds = 5 }: { navigate: () => void; seconds?: number }) {
  const [secondsLeft, setSecondsLeft] = useState(seconds);
  const isFocused = useIsFocused();
  // An effect event, so that a new `navigate` function from the parent doesn't restart the running
  // second.
  const redirect = useEffectEvent(navigate);
  useEffect(() => {
    if (!isFocused) return;
    // The returned value is the effect's cleanup: losing focus ends the running second, which
    // starts afresh on return.
    if (secondsLeft > 0) return foregroundTimeout(() => setSecondsLeft(secondsLeft - 1), 1_000);
    redirect();
  }, [secondsLeft, isFocused]);
  return (
    <TXText type={fontType.BC_12} weight={FONTS.medium}>
      {`00:${String(secondsLeft).padStart(2, '0')}`}
    </TXText>
  );
}

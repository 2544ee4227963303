import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { normalize } from '@/platform';
import { secondsUntil } from '@/src/ui/countdown/useTimerHook';
import { COLORS } from '@/src/ui/theme/COLORS';
import type { Quadrant } from '../../engine/GameTableState';
import { CircularProgressBar } from './CircularProgressBar';
import { gameTableProfileViewType } from './gameTableProfileViewType';

const TICK_MS = 400;
const LAST_SECONDS = 4;

interface ProfileTimerViewProps {
  /** The player's seat. */
  userHome: Quadrant;
  /** On the server's clock, in epoch ms. */
  timerEndTS: number;
  /** The duration of a full circle, in ms. */
  totalTurnTime: number;
  isPlaying: boolean;
  /** Colours of the ring and its glow. A second colour is used for the last seconds. */
  colors: { progress: readonly string[]; shadow: readonly string[] };
  /** Called with the whole seconds left, several times a second while the ring runs. */
  onUpdate: (secondsLeft: number) => void;
}

/** One ring around a die, for the normal time of a turn or for extra time. Counts the seconds for warning sounds. */
export function ProfileTimerView(props: ProfileTimerViewProps) {
  const { userHome, timerEndTS, totalTurnTime, isPlaying, colors } = props;
  const [isInLastSeconds, setIsInLastSeconds] = useState(() => secondsUntil(timerEndTS) <= LAST_SECONDS);
  const tick = useEffectEvent(() => {
    const secondsLeft = secondsUntil(timerEndTS);
    if (secondsLeft <= LAST_SECONDS) setIsInLastSeconds(true);
    props.onUpdate(secondsLeft);
  });
  useEffect(() => {
    if (!isPlaying) return;
    const timer = setInterval(() => tick(), TICK_MS);
    return () => clearInterval(timer);
  }, [isPlaying]);

  const colorIndex = Math.min(isInLastSeconds ? 1 : 0, colors.progress.length - 1);
  // The user of this device always has seat 1.
  const isUser = userHome === 1;
  const { width: size } = gameTableProfileViewType[userHome].progressContainer;
  const glow = isUser && {
    borderRadius: size / 2,
    boxShadow: `0 0 ${GLOW_BLUR_AND_SPREAD} ${colors.shadow[colorIndex]}`,
  };
  return (
    <View role="timer" aria-label="Time of the turn" style={glow}>
      <CircularProgressBar
        endsAt={timerEndTS}
        fullMs={totalTurnTime}
        isRunning={isPlaying}
        size={size}
        width={normalize(isUser ? 4 : 3)}
        color={colors.progress[colorIndex] ?? COLORS.White}
        trackColor={isUser ? COLORS.Black : COLORS.White2}
      />
    </View>
  );
}

const GLOW_BLUR_AND_SPREAD = `${normalize(6)}px ${normalize(2)}px`;

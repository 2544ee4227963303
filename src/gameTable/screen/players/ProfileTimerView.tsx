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
  userHome: Quadrant;
  /** On the server's clock, in epoch ms. */
  timerEndTS: number;
  /** The duration of a full circle. */
  totalTurnTime: number;
  isPlaying: boolean;
  /** Colours of the ring and its glow. A second colour is used for the last seconds. */
  colors: { progress: readonly string[]; shadow: readonly string[] };
  /** Called with the whole seconds left, several times a second while the ring runs. */
  onUpdate: (secondsLeft: number) => void;
}

/** A single ring that shows how the time runs out. */
export function ProfileTimerView(props: ProfileTimerViewProps) {
  const { userHome, timerEndTS, totalTurnTime, isPlaying, colors } = props;
  const [isLate, setIsLate] = useState(() => secondsUntil(timerEndTS) <= LAST_SECONDS);
  const tick = useEffectEvent(() => {
    const secondsLeft = secondsUntil(timerEndTS);
    if (secondsLeft <= LAST_SECONDS) setIsLate(true);
    props.onUpdate(secondsLeft);
  });
  useEffect(() => {
    if (!isPlaying) return;
    const timer = setInterval(() => tick(), TICK_MS);
    return () => clearInterval(timer);
  }, [isPlaying]);

  const stage = Math.min(isLate ? 1 : 0, colors.progress.length - 1);
  const isUser = userHome === 1;
  const { width: size } = gameTableProfileViewType[userHome].progressContainer;
  const glow = isUser && { borderRadius: size / 2, boxShadow: `0 0 ${GLOW} ${colors.shadow[stage]}` };
  return (
    <View role="timer" aria-label="Time of the turn" style={glow}>
      <CircularProgressBar
        end={timerEndTS}
        fullMs={totalTurnTime}
        isRunning={isPlaying}
        size={size}
        width={normalize(isUser ? 4 : 3)}
        color={colors.progress[stage] ?? COLORS.White}
        trackColor={isUser ? COLORS.Black : COLORS.White2}
      />
    </View>
  );
}

const GLOW = `${normalize(6)}px ${normalize(2)}px`;

import { useDeferredValue, useEffect, useState } from 'react';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { useShallowSelector } from '@/src/core/store';
import { uiEventBus } from '@/src/core/uiEventBus';
import { useServerTimeDiff } from '@/src/network/useServerTimeDiff';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';
import type { Quadrant } from '../../engine/GameTableState';
import { battleLogger } from '../../engine/logs/battleLogger';
import { TOOL_TIPS } from '../../engine/TOOL_TIPS';
import { ProfileTimerView } from './ProfileTimerView';
import { turnTimesOf } from './turnTimes';
import { useForegroundCount } from './useForegroundCount';
import { useTurnWarnings } from './useTurnWarnings';

const { colors, extra_time } = DEFAULT_LOBBY_THEME.gameTable.countdown_timer;

interface CountDownProgressProps {
  /** The player's seat. */
  userHome: Quadrant;
  /** False once the player has finished the turn, which stops the ring. */
  isPlaying: boolean;
  /** Increases when the same player gets another turn in a row. */
  extraTurnCount: number;
}

/**
 * The time left in a turn, as a ring around the die. After that, the player's extra time has an orange ring. The match
 * clock is paused meanwhile, so `isGamePaused` means that extra time is running.
 */
export function CountDownProgress({ userHome, isPlaying, extraTurnCount }: CountDownProgressProps) {
  const times = useShallowSelector(({ gameTable }) => turnTimesOf(gameTable));
  const { turnId, isGamePaused, turnEndTs, totalTurnTime, extraTimeEndTs, totalExtraTime } = times;
  // Once a turn's normal time is over, its ring must not reappear, even if the pause ends before the turn.
  const [pausedTurnId, setPausedTurnId] = useState<number>();
  if (isGamePaused && pausedTurnId !== turnId) setPausedTurnId(turnId);
  const isExtraTime = isGamePaused || pausedTurnId === turnId;
  const playDueWarning = useTurnWarnings(turnId, isExtraTime);
  const foregroundCount = useForegroundCount();
  // Pings often correct the clock by a few milliseconds, which is not worth a new ring.
  const roundedClockDifference = Math.round(useServerTimeDiff() / 100);
  // Render the die first, and the ring right after it.
  const isDieDrawn = useDeferredValue(true, false);

  useEffect(() => {
    battleLogger.write('DICE_DEBUG TURN TIMER STARTED');
    return () => battleLogger.write('TURN TIMER ENDED');
  }, []);
  // Open the tip that explains extra time while it runs, then close that tip but no other.
  useEffect(() => {
    const tip = isGamePaused
      ? { type: TOOL_TIPS.EXTRA_TIME }
      : { type: TOOL_TIPS.NONE, targetTip: TOOL_TIPS.EXTRA_TIME };
    uiEventBus.emit(EM_UI_EVENTS.GAME_TABLE.TOOL_TIPS, tip);
  }, [isGamePaused]);

  const ring = isExtraTime
    ? { timerEndTS: extraTimeEndTs, totalTurnTime: totalExtraTime, colors: extra_time }
    : { timerEndTS: turnEndTs, totalTurnTime, colors };
  if (!isDieDrawn || !ring.timerEndTS || !ring.totalTurnTime) return null;
  return (
    <ProfileTimerView
      // Each of these changes needs a new ring, since a running one keeps its end.
      key={[turnId, ring.timerEndTS, extraTurnCount, foregroundCount, roundedClockDifference].join()}
      {...ring}
      userHome={userHome}
      isPlaying={isPlaying && (!isExtraTime || times.hasExtraTimeStarted)}
      onUpdate={playDueWarning}
    />
  );
}

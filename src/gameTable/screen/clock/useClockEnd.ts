import { useEffect, useEffectEvent, useRef } from 'react';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { useShallowSelector } from '@/src/core/store';
import { TimeSyncUtil } from '@/src/network/TimeSyncUtil';
import { battleLogger } from '../../engine/logs/battleLogger';
import { MixpanelEvents } from '../../events';

/** The countdown ticks once a second, so the result can arrive up to a second before its last tick. */
const LAST_TICK_MS = 1000;

/**
 * Tracks once, in analytics and in the match's log, that the match clock has run out. The countdown calls the returned
 * function at its end, but often the server sends the final turns or the result just before that.
 */
export function useClockEnd(): () => void {
  const { hasFinalTurns, isOver, endTime, isPaused } = useShallowSelector(({ gameTable }) => {
    const { playersListFinalTurn, gameTimerEndTs = 0, isGamePaused } = gameTable.gameState.servVars;
    return {
      hasFinalTurns: Boolean(playersListFinalTurn),
      isOver: Object.keys(gameTable.gameResult).length > 0,
      endTime: Number(gameTimerEndTs),
      isPaused: isGamePaused === 'true',
    };
  });
  const isReported = useRef(false);
  const reportEnd = () => {
    if (isReported.current) return;
    isReported.current = true;
    battleLogger.write('GAME TABLE TIMER ENDED');
    mixpanelEvent(MixpanelEvents.GAME_TABLE_TIMER_ENDS, { timeLeft: 0 });
  };

  const checkEnd = useEffectEvent(() => {
    const isTimeUp = endTime > 0 && !isPaused && TimeSyncUtil.calculateDiff(endTime) <= LAST_TICK_MS;
    // A match can also be over early, for example because a player has left.
    if (hasFinalTurns || (isOver && isTimeUp)) reportEnd();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: these tell that the match clock has ended.
  useEffect(() => checkEnd(), [hasFinalTurns, isOver]);
  return reportEnd;
}

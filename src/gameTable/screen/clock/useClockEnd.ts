import { useEffect, useEffectEvent, useRef } from 'react';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { useShallowSelector } from '@/src/core/store';
import { TimeSyncUtil } from '@/src/network/TimeSyncUtil';
import { battleLogger } from '../../engine/logs/battleLogger';
import { MixpanelEvents } from '../../events';

/** The countdown updates only once a second, so the match may end just before its last update. */
const LAST_COUNT_MS = 1000;

/**
 * Reports once that the match clock has run out. The countdown calls the returned function, but often the server is
 * faster and sends the final turns or the result.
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
    const isTimeUp = endTime > 0 && !isPaused && TimeSyncUtil.calculateDiff(endTime) <= LAST_COUNT_MS;
    if (hasFinalTurns || (isOver && isTimeUp)) reportEnd();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: both mean that the clock is no longer shown running.
  useEffect(() => checkEnd(), [hasFinalTurns, isOver]);
  return reportEnd;
}

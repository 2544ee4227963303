import { useEffect, useEffectEvent, useRef } from 'react';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { useShallowSelector } from '@/src/core/store';
import { TimeSyncUtil } from '@/src/network/TimeSyncUtil';
import { battleLogger } from '../../engine/logs/battleLogger';
import { MixpanelEvents } from '../../events';

/** The countdown speaks once a second, so the match may be over just before its last word. */
const LAST_COUNT_MS = 1000;

/**
 * Reports once that the match clock has run out. The countdown tells it with what this answers; often the server is
 * quicker, and names the final turns or the result.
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
  const isTold = useRef(false);
  const tellEnd = () => {
    if (isTold.current) return;
    isTold.current = true;
    battleLogger.write('GAME TABLE TIMER ENDED');
    mixpanelEvent(MixpanelEvents.GAME_TABLE_TIMER_ENDS, { timeLeft: 0 });
  };

  const look = useEffectEvent(() => {
    const isTimeUp = endTime > 0 && !isPaused && TimeSyncUtil.calculateDiff(endTime) <= LAST_COUNT_MS;
    if (hasFinalTurns || (isOver && isTimeUp)) tellEnd();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: these two say that the clock is no longer shown running.
  useEffect(() => look(), [hasFinalTurns, isOver]);
  return tellEnd;
}

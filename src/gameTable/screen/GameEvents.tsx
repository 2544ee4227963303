import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import type { RootState } from '@/src/core/store';
import { battleLogger } from '../engine/logs/battleLogger';
import { MixpanelEvents } from '../events';

/** Tracks each turn that the player misses, in analytics and in the match's log. Renders nothing. */
export function GameEvents() {
  const movesMissed = useSelector(({ gameTable: { players, userInfo } }: RootState) =>
    Number(players[userInfo.playerId ?? 0]?.servVars.missMoves ?? 0),
  );
  useEffect(() => {
    if (!(movesMissed > 0)) return;
    battleLogger.write('MOVES MISSED :', movesMissed);
    mixpanelEvent(MixpanelEvents.GAME_TABLE_MOVES_MISSED, { movesMissed });
  }, [movesMissed]);
  return null;
}

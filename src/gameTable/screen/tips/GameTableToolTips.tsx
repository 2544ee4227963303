import { useDeferredValue, useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import type { RootState } from '@/src/core/store';
import { uiEventBus } from '@/src/core/uiEventBus';
import { TOOL_TIPS } from '../../engine/TOOL_TIPS';
import { hasBegun, livesLeft, MAX_LIVES } from '../players/seating';
import { TOAST } from './TOAST';
import { ToolTipComponent } from './ToolTipComponent';
import { nextToolTip } from './toolTips';
import { useToast } from './useToast';

const TIP_EVENT = EM_UI_EVENTS.GAME_TABLE.TOOL_TIPS;
const LIVES_TIP_MS = 3000;
/** Toasts cover the place of these tips. */
const TIPS_HIDDEN_BY_TOASTS = [TOOL_TIPS.LIVES_LEFT, TOOL_TIPS.TAP_PAWN];

/** Tells the player what to do next, in one bubble at a time. */
export function GameTableToolTips() {
  const [requested, setRequested] = useState(TOOL_TIPS.NONE);
  const [shown, setShown] = useState(TOOL_TIPS.NONE);
  // A layout effect, to listen before the first effects of the die and the ring, which request tips immediately.
  useLayoutEffect(
    () => uiEventBus.on(TIP_EVENT, (request) => setRequested((current) => nextToolTip(current, request))),
    [],
  );
  const hasToast = useToast() !== TOAST.NONE;
  const due = hasToast && TIPS_HIDDEN_BY_TOASTS.includes(requested) ? TOOL_TIPS.NONE : requested;
  // Most tips are requested when the die shows its face, which renders first. Cancelled ones are never shown.
  const isDieDrawn = useDeferredValue(due) === due;
  // The current bubble must shrink before the next one opens.
  if (shown === TOOL_TIPS.NONE && due !== shown && isDieDrawn) setShown(due);
  useLivesWarning(shown === TOOL_TIPS.LIVES_LEFT);
  useAtTurnEnd(() => {
    // Keep the tip about the lives left, which appears just then and may have been requested since the last render.
    const { LIVES_LEFT, NONE } = TOOL_TIPS;
    if (shown !== LIVES_LEFT) setRequested((current) => (current === LIVES_LEFT ? current : NONE));
  });

  if (shown === TOOL_TIPS.NONE) return null;
  return <ToolTipComponent key={shown} type={shown} isLeaving={due !== shown} onLeft={() => setShown(due)} />;
}

/** Shows a tip for every move that the player misses, even during the opponents' turns. */
function useLivesWarning(isShown: boolean) {
  const left = useSelector(({ gameTable }: RootState) =>
    hasBegun(gameTable) ? livesLeft(gameTable, gameTable.userInfo.playerId ?? 0) : undefined,
  );
  useEffect(() => {
    // A player without lives is out, which the card shows.
    if (left && left < MAX_LIVES) uiEventBus.emit(TIP_EVENT, { type: TOOL_TIPS.LIVES_LEFT });
  }, [left]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each new number restarts the timer.
  useEffect(() => {
    if (!isShown) return;
    const clear = { type: TOOL_TIPS.NONE, targetTip: TOOL_TIPS.LIVES_LEFT };
    const timer = setTimeout(() => uiEventBus.emit(TIP_EVENT, clear), LIVES_TIP_MS);
    return () => clearTimeout(timer);
  }, [isShown, left]);
}

/** Clears the tips of the player's turn when it ends. */
function useAtTurnEnd(clear: () => void) {
  const isUserTurn = useSelector(
    ({ gameTable }: RootState) => gameTable.turnInfo.playerId === gameTable.userInfo.playerId,
  );
  const clearNow = useEffectEvent(clear);
  // A layout effect, so that it cannot clear a tip that the opponent's die requests at the same moment.
  useLayoutEffect(() => {
    if (!isUserTurn) clearNow();
  }, [isUserTurn]);
}

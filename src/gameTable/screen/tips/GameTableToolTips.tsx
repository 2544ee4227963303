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
/** Toasts lie over their place. */
const UNDER_TOASTS = [TOOL_TIPS.LIVES_LEFT, TOOL_TIPS.TAP_PAWN];

/** What the player may do next, as one bubble at a time. */
export function GameTableToolTips() {
  const [requested, setRequested] = useState(TOOL_TIPS.NONE);
  const [shown, setShown] = useState(TOOL_TIPS.NONE);
  // Before the first effects of the die and the ring, which ask for tips at once.
  useLayoutEffect(
    () => uiEventBus.on(TIP_EVENT, (request) => setRequested((current) => nextToolTip(current, request))),
    [],
  );
  const hasToast = useToast() !== TOAST.NONE;
  const due = hasToast && UNDER_TOASTS.includes(requested) ? TOOL_TIPS.NONE : requested;
  // Most tips come as the die shows its face, which is drawn first. What is called off meanwhile never shows.
  const isDieDrawn = useDeferredValue(due) === due;
  // A bubble that is shown shrinks first.
  if (shown === TOOL_TIPS.NONE && due !== shown && isDieDrawn) setShown(due);
  useLivesWarning(shown === TOOL_TIPS.LIVES_LEFT);
  useAtTurnEnd(() => {
    // The lives that are left stay: they are told just then, perhaps since the latest drawing.
    const { LIVES_LEFT, NONE } = TOOL_TIPS;
    if (shown !== LIVES_LEFT) setRequested((current) => (current === LIVES_LEFT ? current : NONE));
  });

  if (shown === TOOL_TIPS.NONE) return null;
  return <ToolTipComponent key={shown} type={shown} isLeaving={due !== shown} onLeft={() => setShown(due)} />;
}

/** Every move that the user misses is told, also during the others' turns. */
function useLivesWarning(isShown: boolean) {
  const left = useSelector(({ gameTable }: RootState) =>
    hasBegun(gameTable) ? livesLeft(gameTable, gameTable.userInfo.playerId ?? 0) : undefined,
  );
  useEffect(() => {
    // Without any the player is out, and the card says so.
    if (left && left < MAX_LIVES) uiEventBus.emit(TIP_EVENT, { type: TOOL_TIPS.LIVES_LEFT });
  }, [left]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another number is news again.
  useEffect(() => {
    if (!isShown) return;
    const clear = { type: TOOL_TIPS.NONE, targetTip: TOOL_TIPS.LIVES_LEFT };
    const timer = setTimeout(() => uiEventBus.emit(TIP_EVENT, clear), LIVES_TIP_MS);
    return () => clearTimeout(timer);
  }, [isShown, left]);
}

/** The tips of the user's turn go with it. */
function useAtTurnEnd(clear: () => void) {
  const isUserTurn = useSelector(
    ({ gameTable }: RootState) => gameTable.turnInfo.playerId === gameTable.userInfo.playerId,
  );
  const clearNow = useEffectEvent(clear);
  // The opponent's die may ask for a tip in the same moment, and that one counts.
  useLayoutEffect(() => {
    if (!isUserTurn) clearNow();
  }, [isUserTurn]);
}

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

/**
 * Tells the player what to do next, in one bubble at a time. Other components request the tips through the event bus. A
 * tip is `due` when no toast is in its way, and is `shown` once the previous bubble has shrunk.
 */
export function GameTableToolTips() {
  const [requested, setRequested] = useState(TOOL_TIPS.NONE);
  const [shown, setShown] = useState(TOOL_TIPS.NONE);
  // A layout effect, because the die and its timer request tips in their first ordinary effects, which run later.
  useLayoutEffect(
    () => uiEventBus.on(TIP_EVENT, (request) => setRequested((current) => nextToolTip(current, request))),
    [],
  );
  const hasToast = useToast() !== TOAST.NONE;
  // This tip appears where toasts do, so it waits until the toast is gone.
  const due = hasToast && requested === TOOL_TIPS.LIVES_LEFT ? TOOL_TIPS.NONE : requested;
  // TAP_PAWN is requested when the die shows its number. Let that render first, and the tip right afterwards.
  const isDieDrawn = useDeferredValue(due) === due;
  if (shown === TOOL_TIPS.NONE && due !== shown && isDieDrawn) setShown(due);
  useLivesWarning(shown === TOOL_TIPS.LIVES_LEFT);
  useAtTurnEnd(() => {
    // Keep the tip about the lives left: it is requested at the same moment, because the missed turn has ended.
    const { LIVES_LEFT, NONE } = TOOL_TIPS;
    if (shown !== LIVES_LEFT) setRequested((current) => (current === LIVES_LEFT ? current : NONE));
  });

  if (shown === TOOL_TIPS.NONE) return null;
  return <ToolTipComponent key={shown} type={shown} isClosing={due !== shown} onClosed={() => setShown(due)} />;
}

/** Requests the tip about the lives left whenever the player loses one, and clears it after `LIVES_TIP_MS`. */
function useLivesWarning(isShown: boolean) {
  const lives = useSelector(({ gameTable }: RootState) =>
    hasBegun(gameTable) ? livesLeft(gameTable, gameTable.userInfo.playerId ?? 0) : undefined,
  );
  useEffect(() => {
    // A player without lives is out of the match, which the player's card shows.
    if (lives && lives < MAX_LIVES) uiEventBus.emit(TIP_EVENT, { type: TOOL_TIPS.LIVES_LEFT });
  }, [lives]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: losing another life restarts the timer.
  useEffect(() => {
    if (!isShown) return;
    const clear = { type: TOOL_TIPS.NONE, targetTip: TOOL_TIPS.LIVES_LEFT };
    const timer = setTimeout(() => uiEventBus.emit(TIP_EVENT, clear), LIVES_TIP_MS);
    return () => clearTimeout(timer);
  }, [isShown, lives]);
}

/** Calls `onTurnEnd` when the player's turn has ended, and if it is another player's turn when the table opens. */
function useAtTurnEnd(onTurnEnd: () => void) {
  const isUserTurn = useSelector(
    ({ gameTable }: RootState) => gameTable.turnInfo.playerId === gameTable.userInfo.playerId,
  );
  const notifyTurnEnd = useEffectEvent(onTurnEnd);
  // A layout effect, so that it runs before the opponent's die requests a tip, which must not be cleared.
  useLayoutEffect(() => {
    if (!isUserTurn) notifyTurnEnd();
  }, [isUserTurn]);
}

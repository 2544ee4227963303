import { useEffect, useEffectEvent, useState } from 'react';
import { shallowEqual } from 'react-redux';
import { EM_UI_EVENTS, type UiEvents } from '@/src/core/EM_UI_EVENTS';
import { uiEventBus } from '@/src/core/uiEventBus';
import { execVibration } from '../../engine/execVibration';
import { GAME_ANIMATION_TYPE } from '../../engine/GAME_ANIMATION_TYPE';
import { gameTableGetterSetters } from '../../engine/gameTableGetterSetters';
import { battleLogger } from '../../engine/logs/battleLogger';
import { EmojiWalkthroughController } from '../../engine/walkthroughs/EmojiWalkthroughController';
import { isStarCell } from './pawnLayout';
import { freshLook, hasReachedCentre, isMadeSafe, lookAfterChange, lookAfterLanding } from './pawnLook';
import type { PawnRecord } from './usePawn';

const { GAME_ANIMATION, PAWN_ANIMATION_ENDED } = EM_UI_EVENTS.GAME_TABLE;

/** A notice with this cell concerns all pawns: they were set up anew. */
export const ALL_CELLS = 100;

const animate = (animationType: GAME_ANIMATION_TYPE, cellPosition: number) =>
  uiEventBus.emit(GAME_ANIMATION, { animationType, cellPosition });

function tellOfSafety({ id, cell, owner }: PawnRecord, isNowSafe: boolean, isForAll: boolean) {
  if (isStarCell(cell) && !isForAll) EmojiWalkthroughController.onUserSafeZone(owner);
  if (!isNowSafe || gameTableGetterSetters.PawnKilledAnimationQueue.length > 0) return;
  battleLogger.write('PAWN_INFO', 'SAFE_ZONE_ANIMATION', id);
  animate(GAME_ANIMATION_TYPE.SAFE_ZONE, cell);
  EmojiWalkthroughController.onUserSafeZone(owner);
}

function tellOfHome({ id, cell, isOwn }: PawnRecord) {
  animate(GAME_ANIMATION_TYPE.HOME, cell);
  battleLogger.write('PAWN_INFO', 'REACHED HOME', id);
  if (isOwn) execVibration();
}

/** How the pawn looks at rest. With each of its `landings` it starts anew. */
export function usePawnLook(pawn: PawnRecord, landings: number, isWalking: boolean) {
  const [held, setHeld] = useState(() => ({ pawn, landings, look: freshLook(pawn) }));
  if (held.landings !== landings) setHeld({ pawn, landings, look: freshLook(pawn) });
  else if (held.pawn !== pawn) setHeld({ pawn, landings, look: lookAfterChange(held.look, held.pawn, pawn) });

  const onLanding = useEffectEvent(({ newCellId, oldCellId, pawnId }: UiEvents['PAWN_ANIMATION_ENDED']) => {
    if (isWalking) return;
    const { id, cell, oldCell } = pawn;
    const isForAll = newCellId === ALL_CELLS;
    if (isForAll || newCellId === cell || oldCellId === cell) {
      tellOfSafety(pawn, isMadeSafe(held.look, pawn), isForAll);
      setHeld((current) => {
        const look = lookAfterLanding(current.look, pawn);
        // Most pawns look as before, and need not be drawn again.
        return shallowEqual(look, current.look) ? current : { ...current, look };
      });
    }
    if (pawnId === id && hasReachedCentre(cell, oldCell)) tellOfHome(pawn);
  });
  useEffect(() => uiEventBus.on(PAWN_ANIMATION_ENDED, (notice) => onLanding(notice)), []);
  return held.look;
}

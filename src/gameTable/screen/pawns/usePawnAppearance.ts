import { useEffect, useEffectEvent, useState } from 'react';
import { shallowEqual } from 'react-redux';
import { EM_UI_EVENTS, type UiEvents } from '@/src/core/EM_UI_EVENTS';
import { uiEventBus } from '@/src/core/uiEventBus';
import { execVibration } from '../../engine/execVibration';
import { GAME_ANIMATION_TYPE } from '../../engine/GAME_ANIMATION_TYPE';
import { gameTableGetterSetters } from '../../engine/gameTableGetterSetters';
import { battleLogger } from '../../engine/logs/battleLogger';
import { EmojiWalkthroughController } from '../../engine/walkthroughs/EmojiWalkthroughController';
import {
  appearanceAfterChange,
  appearanceAfterLanding,
  becameSafe,
  hasReachedCentre,
  initialAppearance,
} from './pawnAppearance';
import { isStarCell } from './pawnLayout';
import type { PawnRecord } from './usePawn';

const { GAME_ANIMATION, PAWN_ANIMATION_ENDED } = EM_UI_EVENTS.GAME_TABLE;

/** Takes the place of a cell's number in an event that concerns all pawns, because they have been placed again. */
export const ALL_CELLS = 100;

const playAnimation = (animationType: GAME_ANIMATION_TYPE, cellPosition: number) =>
  uiEventBus.emit(GAME_ANIMATION, { animationType, cellPosition });

function playSafeZoneEffects({ id, cell, owner }: PawnRecord, hasBecomeSafe: boolean, isForAll: boolean) {
  if (isStarCell(cell) && !isForAll) EmojiWalkthroughController.onUserSafeZone(owner);
  // A captured pawn that is still waiting for its return leaves the cell soon, so the counts are not final.
  const isCapturePending = gameTableGetterSetters.PawnKilledAnimationQueue.length > 0;
  if (!hasBecomeSafe || isCapturePending) return;
  battleLogger.write('PAWN_INFO', 'SAFE_ZONE_ANIMATION', id);
  playAnimation(GAME_ANIMATION_TYPE.SAFE_ZONE, cell);
  EmojiWalkthroughController.onUserSafeZone(owner);
}

function playHomeEffects({ id, cell, isOwn }: PawnRecord) {
  playAnimation(GAME_ANIMATION_TYPE.HOME, cell);
  battleLogger.write('PAWN_INFO', 'REACHED HOME', id);
  if (isOwn) execVibration();
}

/** Returns how a pawn looks at rest, and plays its effects. The appearance is reset each time `landings` changes. */
export function usePawnAppearance(pawn: PawnRecord, landings: number, isBare: boolean) {
  const [state, setState] = useState(() => ({ pawn, landings, appearance: initialAppearance(pawn) }));
  if (state.landings !== landings) setState({ pawn, landings, appearance: initialAppearance(pawn) });
  else if (state.pawn !== pawn)
    setState({ pawn, landings, appearance: appearanceAfterChange(state.appearance, state.pawn, pawn) });

  /** Called when any pawn has landed. */
  const onLanding = useEffectEvent(({ newCellId, oldCellId, pawnId }: UiEvents['PAWN_ANIMATION_ENDED']) => {
    // A bare pawn is walking without marks, and gets a new appearance when it lands.
    if (isBare) return;
    const { id, cell, oldCell } = pawn;
    const isForAll = newCellId === ALL_CELLS;
    if (isForAll || newCellId === cell || oldCellId === cell) {
      playSafeZoneEffects(pawn, becameSafe(state.appearance, pawn), isForAll);
      setState((current) => {
        const appearance = appearanceAfterLanding(current.appearance, pawn);
        // Most pawns look the same as before, and need not re-render.
        return shallowEqual(appearance, current.appearance) ? current : { ...current, appearance };
      });
    }
    if (pawnId === id && hasReachedCentre(cell, oldCell)) playHomeEffects(pawn);
  });
  useEffect(() => uiEventBus.on(PAWN_ANIMATION_ENDED, (event) => onLanding(event)), []);
  return state.appearance;
}

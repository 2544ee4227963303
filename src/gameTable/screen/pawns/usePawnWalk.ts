import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { uiEventBus } from '@/src/core/uiEventBus';
import { gameTableVariables } from '../../engine/gameTableVariables';
import { battleLogger } from '../../engine/logs/battleLogger';
import { LOGS_TYPE } from '../../engine/logs/LOGS_TYPE';
import { onPawnLanded } from '../../engine/pendingCaptures';
import { SoundController } from '../../engine/SoundController';
import { EmojiWalkthroughController } from '../../engine/walkthroughs/EmojiWalkthroughController';
import { ANIMATION_TIMINGS } from '../timings';
import { pawnPathMap, walkKey } from './pawnPathMap';
import type { PawnRecord } from './usePawn';
import { type WalkMotion, walkMotion } from './walkMotion';

/** The other pawns on the cell make room only after the player has seen the pawn land. */
const MAKE_ROOM_AFTER_MS = 50;

export interface Walk {
  from: number;
  to: number;
  /** The cells from the first to the last. Just these two if the pawn slides straight across the board. */
  path: readonly number[];
  isCaptured: boolean;
  durationMs: number;
  motion: WalkMotion;
}

function walkOf({ oldCell: from, cell: to, isKilled }: PawnRecord): Walk {
  const pathOnBoard = isKilled ? undefined : pawnPathMap[walkKey(from, to)];
  const path = pathOnBoard ?? [from, to];
  const isSliding = !pathOnBoard;
  const durationMs = isKilled ? ANIMATION_TIMINGS.PAWN_KILLED : (path.length - 1) * ANIMATION_TIMINGS.PAWN_MOVEMENT;
  return { from, to, path, isCaptured: isKilled, durationMs, motion: walkMotion(path, isSliding, durationMs) };
}

interface WalkState {
  cell: number;
  /** The latest walk, which may be over. */
  walk?: Walk;
  isWalking: boolean;
  landings: number;
}

const afterLanding = (walkState: WalkState): WalkState => ({
  ...walkState,
  isWalking: false,
  landings: walkState.landings + 1,
});

/** Applies the captures that waited for this pawn, and notifies the other pawns. */
function reportLanding({ id, owner }: PawnRecord, { from, to, isCaptured }: Walk, isPlain: boolean) {
  onPawnLanded(id);
  setTimeout(() => {
    uiEventBus.emit(EM_UI_EVENTS.GAME_TABLE.PAWN_ANIMATION_ENDED, { newCellId: to, oldCellId: from, pawnId: id });
  }, MAKE_ROOM_AFTER_MS);
  // Phones with slow rendering suggest no emoji after a capture.
  if (isCaptured && !isPlain) EmojiWalkthroughController.onKilled(owner);
}

/** Lets a pawn walk when a move changes its cell in the store. The view animates `walk`, then calls `onArrival`. */
export function usePawnWalk(pawn: PawnRecord, isPlain: boolean) {
  const { id, cell, oldCell, isGameOver } = pawn;
  // A pawn that is rendered for the first time stays where it is, whatever its last move was.
  const [walkState, setWalkState] = useState<WalkState>({ cell, isWalking: false, landings: 0 });
  const { walk, isWalking, landings } = walkState;
  if (walkState.cell !== cell) {
    const isMove = oldCell !== cell && !isGameOver;
    setWalkState({ ...walkState, cell, walk: isMove ? walkOf(pawn) : undefined, isWalking: isMove });
  } else if (isWalking && isGameOver) setWalkState(afterLanding);

  const arrivedWalk = useRef<Walk>(undefined);
  const onArrival = () => {
    if (!walk) return;
    arrivedWalk.current = walk;
    setWalkState((current) => (current.walk === walk ? afterLanding(current) : current));
    reportLanding(pawn, walk, isPlain);
  };

  const onStart = useEffectEvent(({ from, to, path }: Walk) => {
    battleLogger.write(LOGS_TYPE.PAWN, 'ANIMATION ', id, walkKey(from, to), path);
    SoundController.getInstance().playSound(`PAWN_MOVEMENT_${path.length - 1}`);
  });
  const onEnd = useEffectEvent((ended: Walk) => {
    // Unless it has arrived, the walk was interrupted by the next move or the end of the match.
    if (arrivedWalk.current === ended) return;
    const match = `PAWN :: ${id} with BATTLE ID :: ${gameTableVariables.BattleId}`;
    battleLogger.write(`Position changed but Animation not ended for ${match}`);
    reportLanding(pawn, ended, isPlain);
  });
  useEffect(() => {
    if (!walk || !isWalking) return;
    onStart(walk);
    return () => onEnd(walk);
  }, [walk, isWalking]);

  // A pawn that is rendered for the first time has landed already, so captures need not wait for it.
  useEffect(() => onPawnLanded(id), [id]);
  return { walk: isWalking ? walk : undefined, landings, onArrival };
}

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

/** The other pawns make room only when the player can see that the pawn has landed. */
const NOTICE_DELAY_MS = 50;

export interface Walk {
  from: number;
  to: number;
  /** From the first cell to the last. Has only these two if the pawn glides straight across the board. */
  path: readonly number[];
  isCaptured: boolean;
  durationMs: number;
  motion: WalkMotion;
}

function walkOf({ oldCell: from, cell: to, isKilled }: PawnRecord): Walk {
  const steps = isKilled ? undefined : pawnPathMap[walkKey(from, to)];
  const path = steps ?? [from, to];
  const durationMs = isKilled ? ANIMATION_TIMINGS.PAWN_KILLED : (path.length - 1) * ANIMATION_TIMINGS.PAWN_MOVEMENT;
  return { from, to, path, isCaptured: isKilled, durationMs, motion: walkMotion(path, !steps, durationMs) };
}

interface WalkState {
  cell: number;
  /** The latest walk. */
  walk?: Walk;
  isWalking: boolean;
  landings: number;
}

const afterLanding = (walkState: WalkState): WalkState => ({
  ...walkState,
  isWalking: false,
  landings: walkState.landings + 1,
});

function reportLanding({ id, owner }: PawnRecord, { from, to, isCaptured }: Walk) {
  onPawnLanded(id);
  setTimeout(() => {
    uiEventBus.emit(EM_UI_EVENTS.GAME_TABLE.PAWN_ANIMATION_ENDED, { newCellId: to, oldCellId: from, pawnId: id });
  }, NOTICE_DELAY_MS);
  if (isCaptured) EmojiWalkthroughController.onKilled(owner);
}

/** Moves the pawn whenever its cell changes in the store, and reports when it has landed. */
export function usePawnWalk(pawn: PawnRecord) {
  const { id, cell, oldCell, isGameOver } = pawn;
  // A pawn that is rendered for the first time stays where it is, whatever its last move was.
  const [walkState, setWalkState] = useState<WalkState>({ cell, isWalking: false, landings: 0 });
  const { walk, isWalking, landings } = walkState;
  if (walkState.cell !== cell) {
    const isMove = oldCell !== cell && !isGameOver;
    setWalkState({ ...walkState, cell, walk: isMove ? walkOf(pawn) : undefined, isWalking: isMove });
  } else if (isWalking && isGameOver) setWalkState(afterLanding);

  const arrived = useRef<Walk>(undefined);
  const onArrival = () => {
    if (!walk) return;
    arrived.current = walk;
    setWalkState((current) => (current.walk === walk ? afterLanding(current) : current));
    reportLanding(pawn, walk);
  };

  const onStart = useEffectEvent(({ from, to, path }: Walk) => {
    battleLogger.write(LOGS_TYPE.PAWN, 'ANIMATION ', id, walkKey(from, to), path);
    SoundController.getInstance().playSound(`PAWN_MOVEMENT_${path.length - 1}`);
  });
  const onEnd = useEffectEvent((ended: Walk) => {
    if (arrived.current === ended) return;
    const match = `PAWN :: ${id} with BATTLE ID :: ${gameTableVariables.BattleId}`;
    battleLogger.write(`Position changed but Animation not ended for ${match}`);
    reportLanding(pawn, ended);
  });
  useEffect(() => {
    if (!walk || !isWalking) return;
    onStart(walk);
    return () => onEnd(walk);
  }, [walk, isWalking]);

  // The pawn may have landed before it was rendered.
  useEffect(() => onPawnLanded(id), [id]);
  return { walk: isWalking ? walk : undefined, landings, onArrival };
}

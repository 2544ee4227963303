import type { ServerBody } from '@/protocol/tableFrames';
import type { SERVER_MSG_TYPE } from '@/protocol/tableMessages';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { store } from '@/src/core/store';
import { uiEventBus } from '@/src/core/uiEventBus';
import { pawnIdConversonAccordingToUser } from './boardGeometry';
import { execVibration } from './execVibration';
import { GAME_ANIMATION_TYPE } from './GAME_ANIMATION_TYPE';
import { onTableCleared } from './onTableCleared';

/**
 * The server reports a capture before it moves the capturing pawn. The capture waits here until that pawn has landed,
 * so that the captured pawn does not leave the cell too early.
 */

export type PositionUpdate = ServerBody<SERVER_MSG_TYPE.ForcedPositionUpdate>;

/** No pawn walks for longer. A capture that is still waiting by then has missed the landing. */
const MAX_WALK_MS = 2000;

interface PendingCapture {
  capture: PositionUpdate;
  apply: (capture: PositionUpdate) => void;
  timer: ReturnType<typeof setTimeout>;
}

let pending: PendingCapture[] = [];
/** The pawns of the latest move, and the one of them that has landed. */
let movingPawns: string[] = [];
let landedPawn: string | undefined;

export const pendingCaptures = (): readonly PositionUpdate[] => pending.map(({ capture }) => capture);

export const isCapture = ({ gameObjects }: PositionUpdate) => gameObjects[0]?.message === 'isKilled';

export function deferCapture(capture: PositionUpdate, apply: PendingCapture['apply']) {
  const timer = setTimeout(() => applyCaptures((one) => one === capture), MAX_WALK_MS);
  pending = [...pending, { capture, apply, timer }];
  // If the capture is reported late, the capturing pawn has already landed.
  if (landedPawn) onPawnLanded(landedPawn);
}

/** Called by a pawn's view when the pawn has landed: pawns that it captured there may now leave. */
export function onPawnLanded(pawnId: string) {
  if (movingPawns.includes(pawnId)) landedPawn = pawnId;
  const position = store.getState().gameTable.pawns[pawnId]?.positionId;
  applyCaptures((capture) => cellOf(capture) === position && !includesPawn(capture, pawnId));
}

/** Called when pawns start to move. A captured pawn among them is sent to its start first, however late. */
export function onPawnsMoving(pawnIds: string[]) {
  movingPawns = pawnIds;
  landedPawn = undefined;
  applyCaptures((capture) => pawnIds.some((id) => includesPawn(capture, id)));
}

function applyCaptures(isDue: (capture: PositionUpdate) => boolean) {
  const due = pending.filter(({ capture }) => isDue(capture));
  pending = pending.filter((one) => !due.includes(one));
  for (const { capture, apply, timer } of due) {
    clearTimeout(timer);
    showCapture(cellOf(capture));
    apply({
      gameObjects: capture.gameObjects.map((pawn) =>
        pawn.message === 'isKilled' ? { ...pawn, message: 'ProcessKill' } : pawn,
      ),
    });
  }
}

function showCapture(cell: number | undefined) {
  if (!cell) return;
  const cellPosition = pawnIdConversonAccordingToUser(store.getState().gameTable.homeColor, cell);
  uiEventBus.emit(EM_UI_EVENTS.GAME_TABLE.GAME_ANIMATION, { cellPosition, animationType: GAME_ANIMATION_TYPE.KILL });
  execVibration();
}

/** The captured pawn's current position, which is where the capturing pawn lands. */
const cellOf = ({ gameObjects }: PositionUpdate) =>
  store.getState().gameTable.pawns[gameObjects[0]?.id ?? '']?.positionId;

const includesPawn = ({ gameObjects }: PositionUpdate, pawnId: string) => gameObjects.some(({ id }) => id === pawnId);

/** Drops the waiting captures. Used for snapshots too, which contain the positions after any capture. */
export function clearCaptures() {
  for (const { timer } of pending) clearTimeout(timer);
  pending = [];
  movingPawns = [];
  landedPawn = undefined;
}

onTableCleared(clearCaptures);

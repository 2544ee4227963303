import type { ServerBody } from '@/protocol/tableFrames';
import type { SERVER_MSG_TYPE } from '@/protocol/tableMessages';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { store } from '@/src/core/store';
import { uiEventBus } from '@/src/core/uiEventBus';
import { pawnIdConversonAccordingToUser } from './boardGeometry';
import { execVibration } from './execVibration';
import { GAME_ANIMATION_TYPE } from './GAME_ANIMATION_TYPE';
import { onTableCleared } from './onTableCleared';

/*
 * The server reports a capture before it moves the capturing pawn. `deferCapture` keeps the report until that pawn has
 * landed (`onPawnLanded`), so that the captured pawn does not leave the cell too early.
 */

export type PositionUpdate = ServerBody<SERVER_MSG_TYPE.ForcedPositionUpdate>;

/** The server marks a captured pawn with the first text. It is replaced by the second one when the pawn must leave. */
const REPORTED_CAPTURE = 'isKilled';
export const DUE_CAPTURE = 'ProcessKill';

/** No pawn walks for longer. A capture that still waits after this time is applied without a landing. */
const MAX_WALK_MS = 2000;

interface PendingCapture {
  capture: PositionUpdate;
  /** Moves the captured pawns in the store. */
  apply: (capture: PositionUpdate) => void;
  timer: ReturnType<typeof setTimeout>;
}

let pending: PendingCapture[] = [];
/** The pawns of the latest move, and the one of them that has landed. */
let movingPawns: string[] = [];
let landedPawn: string | undefined;

export const pendingCaptures = (): readonly PositionUpdate[] => pending.map(({ capture }) => capture);

export const isCapture = ({ gameObjects }: PositionUpdate) => gameObjects[0]?.message === REPORTED_CAPTURE;

export function deferCapture(capture: PositionUpdate, apply: PendingCapture['apply']) {
  const timer = setTimeout(() => applyCaptures((waiting) => waiting === capture), MAX_WALK_MS);
  pending = [...pending, { capture, apply, timer }];
  // If the capture is reported late, the capturing pawn has already landed.
  if (landedPawn) onPawnLanded(landedPawn);
}

/** Called by a pawn's view when the pawn has landed: sends the pawns that it has captured there back to their start. */
export function onPawnLanded(pawnId: string) {
  if (movingPawns.includes(pawnId)) landedPawn = pawnId;
  const position = store.getState().gameTable.pawns[pawnId]?.positionId;
  applyCaptures((capture) => cellOf(capture) === position && !includesPawn(capture, pawnId));
}

/** Called before pawns move. If one of them was captured and is still waiting, it is sent to its start first. */
export function onPawnsMoving(pawnIds: string[]) {
  movingPawns = pawnIds;
  landedPawn = undefined;
  applyCaptures((capture) => pawnIds.some((id) => includesPawn(capture, id)));
}

/** Sends this player's captured pawns that are still waiting to their start. */
export const applyCapturesOf = (playerId: number) =>
  applyCaptures(({ gameObjects }) =>
    gameObjects.some(({ id }) => store.getState().gameTable.pawns[id]?.owner === playerId),
  );

function applyCaptures(isDue: (capture: PositionUpdate) => boolean) {
  const due = pending.filter(({ capture }) => isDue(capture));
  pending = pending.filter((waiting) => !due.includes(waiting));
  for (const { capture, apply, timer } of due) {
    clearTimeout(timer);
    showCapture(cellOf(capture));
    apply({
      gameObjects: capture.gameObjects.map((pawn) =>
        pawn.message === REPORTED_CAPTURE ? { ...pawn, message: DUE_CAPTURE } : pawn,
      ),
    });
  }
}

function showCapture(cell: number | undefined) {
  if (!cell) return;
  // The cell on this player's screen, where the board is rotated.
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

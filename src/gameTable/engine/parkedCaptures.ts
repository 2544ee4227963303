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
 * The server tells of a capture before it moves the capturing pawn. The capture waits here until that
 * pawn has landed on its cell, so that nobody leaves the cell before the other arrives.
 */

export type PositionUpdate = ServerBody<SERVER_MSG_TYPE.ForcedPositionUpdate>;

/** No walk lasts longer: whoever still waits by then has missed the landing. */
const LONGEST_WALK_MS = 2000;

interface Parked {
  capture: PositionUpdate;
  apply: (capture: PositionUpdate) => void;
  timer: ReturnType<typeof setTimeout>;
}

let parked: Parked[] = [];
/** The pawns of the latest move, and the one of them that has arrived. */
let walking: string[] = [];
let arrived: string | undefined;

export const parkedCaptures = (): readonly PositionUpdate[] => parked.map(({ capture }) => capture);

export const isCapture = ({ gameObjects }: PositionUpdate) => gameObjects[0]?.message === 'isKilled';

export function parkCapture(capture: PositionUpdate, apply: Parked['apply']) {
  const timer = setTimeout(() => release((one) => one === capture), LONGEST_WALK_MS);
  parked = [...parked, { capture, apply, timer }];
  // A capture told late has nobody to wait for.
  if (arrived) pawnLanded(arrived);
}

/** The pawn has come to rest: whomever it captured there may leave now. Pawn views call this. */
export function pawnLanded(pawnId: string) {
  if (walking.includes(pawnId)) arrived = pawnId;
  const position = store.getState().gameTable.pawns[pawnId]?.positionId;
  release((capture) => cellOf(capture) === position && !isAbout(capture, pawnId));
}

/** A captured pawn that is moved again has to be sent to its start first, however late that is. */
export function pawnsSetOff(pawnIds: string[]) {
  walking = pawnIds;
  arrived = undefined;
  release((capture) => pawnIds.some((id) => isAbout(capture, id)));
}

function release(isDue: (capture: PositionUpdate) => boolean) {
  const due = parked.filter(({ capture }) => isDue(capture));
  parked = parked.filter((one) => !due.includes(one));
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

/** Where the captured pawn still stands, which is where its captor lands. */
const cellOf = ({ gameObjects }: PositionUpdate) =>
  store.getState().gameTable.pawns[gameObjects[0]?.id ?? '']?.positionId;

const isAbout = ({ gameObjects }: PositionUpdate, pawnId: string) => gameObjects.some(({ id }) => id === pawnId);

/** A snapshot tells where everybody stands, captured or not. */
export function forgetCaptures() {
  for (const { timer } of parked) clearTimeout(timer);
  parked = [];
  walking = [];
  arrived = undefined;
}

onTableCleared(forgetCaptures);

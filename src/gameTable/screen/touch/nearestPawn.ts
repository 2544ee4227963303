import type { Point } from '../../engine/boardGeometry';
import { pawnIdConversonAccordingToUser } from '../../engine/boardGeometry';
import type { GameTableState } from '../../engine/GameTableState';

/** The longest distance from the touch to the middle of the pawn's cell, in cells. */
const MAX_DISTANCE = 1.2;

/** Returns the id of the player's nearest pawn that may move. At equal distance, the server's order decides. */
export function nearestPawn(
  { pawns, userInfo, homeColor }: Pick<GameTableState, 'pawns' | 'userInfo' | 'homeColor'>,
  touch: Point,
  cellWidth: number,
  cellCorners: readonly Point[],
): string | undefined {
  let nearest: string | undefined;
  let shortestDistance = MAX_DISTANCE * cellWidth;
  for (const [id, { owner, positionId, servVars }] of Object.entries(pawns)) {
    if (owner !== (userInfo.playerId ?? 0) || servVars.canSelect !== 'true') continue;
    const corner = cellCorners[pawnIdConversonAccordingToUser(homeColor, positionId) - 1];
    if (!corner) continue;
    const distance = Math.hypot(touch.x - corner.x - cellWidth / 2, touch.y - corner.y - cellWidth / 2);
    if (distance >= shortestDistance) continue;
    shortestDistance = distance;
    nearest = id;
  }
  return nearest;
}

import { HOME_COLOUR } from '@/protocol/tableValues';
import { absolutePositions } from '../../engine/boardGeometry';
import { nearestPawn } from './nearestPawn';

const CELL = 10;
const positions = absolutePositions(CELL);

const pawn = (positionId: number, owner = 7, canSelect = 'true') => ({
  owner,
  positionId,
  oldPositionId: positionId,
  timeElapsed: 0,
  servVars: { canSelect },
});

/** Position 3 is the cell in column 6 and row 11; position 5 lies two cells above it. */
const middle = { x: 65, y: 115 };
const pick = (pawns: Record<string, ReturnType<typeof pawn>>, up = 0) =>
  nearestPawn(
    { pawns, userInfo: { playerId: 7 }, homeColor: HOME_COLOUR.GREEN },
    { x: middle.x, y: middle.y - up * CELL },
    CELL,
    positions,
  );

test.each([
  ['a tap 1.1 cells away', pick({ g1: pawn(3) }, 1.1), 'g1'],
  ['a tap 1.3 cells away', pick({ g1: pawn(3) }, 1.3), undefined],
  ['a tap right between two', pick({ g2: pawn(5), g1: pawn(3) }, 1), 'g2'],
  ['two on one cell', pick({ g3: pawn(3), g1: pawn(3) }), 'g3'],
  ['a nearer pawn that may not move', pick({ g1: pawn(3, 7, 'false'), g2: pawn(4) }, 0.4), 'g2'],
  ["an opponent's pawn", pick({ b1: pawn(3, 8) }), undefined],
])('%s', (_, picked, expected) => expect(picked).toBe(expected));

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

/** Position 3 is the cell in column 6, row 11. Position 5 is two cells above it. */
const middle = { x: 65, y: 115 };
const pick = (pawns: Record<string, ReturnType<typeof pawn>>, up = 0) =>
  nearestPawn(
    { pawns, userInfo: { playerId: 7 }, homeColor: HOME_COLOUR.GREEN },
    { x: middle.x, y: middle.y - up * CELL },
    CELL,
    positions,
  );

test.each([
  ['1.1 cells away', pick({ g1: pawn(3) }, 1.1), 'g1'],
  ['1.3 cells away', pick({ g1: pawn(3) }, 1.3), undefined],
  ['halfway between two pawns', pick({ g2: pawn(5), g1: pawn(3) }, 1), 'g2'],
  ['on two pawns in one cell', pick({ g3: pawn(3), g1: pawn(3) }), 'g3'],
  ['closer to a pawn that may not move', pick({ g1: pawn(3, 7, 'false'), g2: pawn(4) }, 0.4), 'g2'],
  ["on an opponent's pawn", pick({ b1: pawn(3, 8) }), undefined],
])('the pawn picked by a tap %s', (_, picked, expected) => expect(picked).toBe(expected));

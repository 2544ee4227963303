import { HOME_COLOUR } from '@/protocol/tableValues';
import { absolutePositions } from '../../engine/boardGeometry';
import { nearestPawn } from './nearestPawn';

const CELL = 10;
const positions = absolutePositions(CELL);

const OWN_ID = 7;
const OPPONENT_ID = 8;

const pawn = (positionId: number, { owner = OWN_ID, canSelect = 'true' } = {}) => ({
  owner,
  positionId,
  oldPositionId: positionId,
  timeElapsed: 0,
  servVars: { canSelect },
});

/** The middle of the cell with position 3. Positions 4 and 5 are the cells above it. */
const middleOfCell3 = { x: 65, y: 115 };
/** Taps `cellsUp` cells above that point, and returns the picked pawn. */
const pick = (pawns: Record<string, ReturnType<typeof pawn>>, cellsUp = 0) =>
  nearestPawn(
    { pawns, userInfo: { playerId: OWN_ID }, homeColor: HOME_COLOUR.GREEN },
    { x: middleOfCell3.x, y: middleOfCell3.y - cellsUp * CELL },
    CELL,
    positions,
  );

test.each([
  ['1.1 cells away', pick({ g1: pawn(3) }, 1.1), 'g1'],
  ['1.3 cells away', pick({ g1: pawn(3) }, 1.3), undefined],
  ['halfway between two pawns', pick({ g2: pawn(5), g1: pawn(3) }, 1), 'g2'],
  ['on two pawns in one cell', pick({ g3: pawn(3), g1: pawn(3) }), 'g3'],
  ['closer to a pawn that may not move', pick({ g1: pawn(3, { canSelect: 'false' }), g2: pawn(4) }, 0.4), 'g2'],
  ["on an opponent's pawn", pick({ b1: pawn(3, { owner: OPPONENT_ID }) }), undefined],
])('the pawn picked by a tap %s', (_, picked, expected) => expect(picked).toBe(expected));

import { appWindow } from '@/device/window';
import { portraitWidth } from '@/platform';
import { absolutePositions } from './engine/boardGeometry';
import { gameTableVariables } from './engine/gameTableVariables';
import { GAME_TABLE } from './GAME_TABLE';

const { BOARD_MARGIN, BOARD_ASPECT_RATIO } = GAME_TABLE;

/** The board's picture contains a square grid of 15 x 15 cells, with a margin above and below it. */
const CELLS_PER_ROW = 15;

/** Calculates the size and place of the board: as wide as the screen, and centred in its current height. */
export function setGameBoardConfig() {
  const width = portraitWidth - 2 * BOARD_MARGIN;
  const height = width * BOARD_ASPECT_RATIO;
  const cellWidth = width / CELLS_PER_ROW;
  Object.assign(gameTableVariables, {
    GameBoardWidth: width,
    GameBoardHeight: height,
    GameBoardLeft: BOARD_MARGIN,
    GameBoardTop: (appWindow().longer - height - gameTableVariables.TopSafeAreaInset) / 2,
    GameBoardMargin: (height - width) / 2,
    CellWidth: cellWidth,
    GameBoardAbsolutePositions: absolutePositions(cellWidth),
  } satisfies Partial<typeof gameTableVariables>);
}

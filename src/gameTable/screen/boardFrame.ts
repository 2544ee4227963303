import type { ViewStyle } from 'react-native';
import type { Point } from '../engine/boardGeometry';
import { gameTableVariables } from '../engine/gameTableVariables';

/** Returns the style of a view that covers the board's 15 x 15 cells, without the margins of the board's picture. */
export const playArea = (): ViewStyle => {
  const { GameBoardLeft, GameBoardTop, GameBoardMargin, GameBoardWidth } = gameTableVariables;
  return {
    position: 'absolute',
    height: GameBoardWidth,
    left: GameBoardLeft,
    top: GameBoardTop + GameBoardMargin,
    width: GameBoardWidth,
  };
};

/** Returns the top-left corner of a cell, relative to the play area. Cells are numbered from 1. */
export const cornerOfCell = (cell: number): Point =>
  gameTableVariables.GameBoardAbsolutePositions[cell - 1] ?? { x: 0, y: 0 };

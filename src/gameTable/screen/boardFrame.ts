import type { ViewStyle } from 'react-native';
import type { Point } from '../engine/boardGeometry';
import { gameTableVariables } from '../engine/gameTableVariables';

/** The square of 15 x 15 cells on the table. Whatever stands on a cell lies in a view of this frame. */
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

/** The top-left corner of a screen cell, from that of the square. */
export const cornerOfCell = (cell: number): Point =>
  gameTableVariables.GameBoardAbsolutePositions[cell - 1] ?? { x: 0, y: 0 };

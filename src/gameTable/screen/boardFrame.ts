import type { ViewStyle } from 'react-native';
import type { Point } from '../engine/boardGeometry';
import { gameTableVariables } from '../engine/gameTableVariables';

/** The frame of the 15 x 15 cells. Everything that is placed on a cell is in a view with this frame. */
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

/** Returns the top-left corner of a cell on the screen, relative to that frame. */
export const cornerOfCell = (cell: number): Point =>
  gameTableVariables.GameBoardAbsolutePositions[cell - 1] ?? { x: 0, y: 0 };

import type { ViewStyle } from 'react-native';
import { normalize } from '@/platform';
import type { Quadrant } from '../../engine/GameTableState';
import { gameTableVariables } from '../../engine/gameTableVariables';
import { getProfilePositioning } from '../../engine/tableFunctions';
import { GAME_TABLE } from '../../GAME_TABLE';

export const PositionUtil = {
  isTopQuadrant: (quadrant: Quadrant): boolean => quadrant === 2 || quadrant === 3,
  isBottomQuadrant: (quadrant: Quadrant): boolean => quadrant === 1 || quadrant === 4,
  isLeftQuadrant: (quadrant: Quadrant): boolean => quadrant === 1 || quadrant === 2,
  isRightQuadrant: (quadrant: Quadrant): boolean => quadrant === 3 || quadrant === 4,
};

export const BUTTON_SIZE = normalize(20);
const PANEL_AREA_HEIGHT = normalize(170);
const SELF_EMOJI_SIZE = 100;

/** Returns the distance from the left edge for players on the left, and from the right edge for the others. */
const sideOffset = (quadrant: Quadrant, distance: number): ViewStyle =>
  PositionUtil.isLeftQuadrant(quadrant) ? { left: normalize(distance) } : { right: normalize(distance) };

/** Returns the position of the emoji button: beside the player's picture, just outside the board's grid. */
export function buttonPlace(quadrant: Quadrant): ViewStyle {
  const { GameBoardTop, GameBoardHeight, GameBoardMargin } = gameTableVariables;
  const top = PositionUtil.isTopQuadrant(quadrant)
    ? GameBoardTop + GameBoardMargin - BUTTON_SIZE
    : GameBoardTop + GameBoardHeight - GameBoardMargin;
  return { position: 'absolute', top, ...sideOffset(quadrant, 96) };
}

/** Returns the position of the open emoji panel: on the board, with its arrow pointing at the button. */
export function panelPlace(quadrant: Quadrant): ViewStyle {
  const { GameBoardTop, GameBoardHeight, GameBoardMargin } = gameTableVariables;
  const place: ViewStyle = { position: 'absolute', height: PANEL_AREA_HEIGHT, ...sideOffset(quadrant, 82) };
  if (PositionUtil.isTopQuadrant(quadrant)) return { ...place, top: GameBoardTop + GameBoardMargin + normalize(6) };
  const bottom = GameBoardTop + GameBoardHeight - GameBoardMargin - normalize(6);
  return { ...place, justifyContent: 'flex-end', top: bottom - PANEL_AREA_HEIGHT };
}

/**
 * Returns the area in which throwables fly, for which their downloaded animations are drawn. Like the board, it scales
 * only with the screen's width, so that they always hit the players' pictures.
 */
export function flightArea(): ViewStyle {
  const { GameBoardLeft, GameBoardTop, GameBoardMargin, GameBoardWidth, GameBoardHeight } = gameTableVariables;
  return {
    position: 'absolute',
    left: GameBoardLeft,
    top: GameBoardTop + GameBoardMargin - normalize(74),
    width: GameBoardWidth,
    height: GameBoardHeight + normalize(49),
  };
}

/** Returns the position of an emoji that a player has sent: over the middle of the player's card. */
export function selfEmojiPlace(quadrant: Quadrant): ViewStyle {
  const { top, left } = getProfilePositioning()[quadrant];
  const margin = (GAME_TABLE.PROFILE_CONTAINER_WIDTH - SELF_EMOJI_SIZE) / 2;
  return {
    position: 'absolute',
    left: left + margin,
    top: top + margin,
    width: SELF_EMOJI_SIZE,
    height: SELF_EMOJI_SIZE,
  };
}

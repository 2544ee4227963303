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
/** Space for the panel and its arrow, from the middle of the board to a button at the bottom. */
const PANEL_SPACE = normalize(170);
const SELF_EMOJI_SIZE = 100;

/** Returns an offset from the player's own side of the table. */
const sideOffset = (quadrant: Quadrant, distance: number): ViewStyle =>
  PositionUtil.isLeftQuadrant(quadrant) ? { left: normalize(distance) } : { right: normalize(distance) };

/** Beside the player's picture, just outside the board's grid. */
export function buttonPlace(quadrant: Quadrant): ViewStyle {
  const { GameBoardTop, GameBoardHeight, GameBoardMargin } = gameTableVariables;
  const top = PositionUtil.isTopQuadrant(quadrant)
    ? GameBoardTop + GameBoardMargin - BUTTON_SIZE
    : GameBoardTop + GameBoardHeight - GameBoardMargin;
  return { position: 'absolute', top, ...sideOffset(quadrant, 96) };
}

/** Over the board, with the arrow pointing at the button. */
export function panelPlace(quadrant: Quadrant): ViewStyle {
  const { GameBoardTop, GameBoardHeight, GameBoardMargin } = gameTableVariables;
  const place: ViewStyle = { position: 'absolute', height: PANEL_SPACE, ...sideOffset(quadrant, 82) };
  if (PositionUtil.isTopQuadrant(quadrant)) return { ...place, top: GameBoardTop + GameBoardMargin + normalize(6) };
  const bottom = GameBoardTop + GameBoardHeight - GameBoardMargin - normalize(6);
  return { ...place, justifyContent: 'flex-end', top: bottom - PANEL_SPACE };
}

/**
 * The emoji pack's flights are drawn for this area: the board with the players' pictures around it. Like the board, it
 * scales with the screen's width only, so that throwables hit the pictures on every screen.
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

/** Over the middle of the player's card. */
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

import { normalize } from '@/platform';

/** Dimensions of the match screen. */
export const GAME_TABLE = {
  /** Width and height of a player's card. */
  PROFILE_CONTAINER_WIDTH: normalize(142.63),
  BOARD_MARGIN: normalize(2),
  /** The board's height divided by its width. */
  BOARD_ASPECT_RATIO: 242 / 179,
} as const;

import { DEFAULT_LOBBY_THEME } from './theme/DEFAULT_LOBBY_THEME';
import type { GradientPair } from './theme/GradientPair';

const { buttons } = DEFAULT_LOBBY_THEME;

const GRADIENTS = {
  GREEN: buttons.grad_green,
  PURPLE: buttons.grad_purple,
  GRAY: buttons.grad_grey,
  YELLOW: buttons.grad_yellow,
  WHITE: buttons.white,
  BLACK: buttons.black,
  /** Despite the name, almost transparent. */
  OPAQUE: buttons.opaque,
} as const;

export type ButtonType = keyof typeof GRADIENTS;

/** Returns the colours of a button. (`theme/getGradColor.ts` has those of a tournament's badge.) */
export const getGradColor = (type: ButtonType = 'GREEN'): GradientPair => GRADIENTS[type] ?? GRADIENTS.GREEN;

import type { CardPartProps } from './CardPartProps';

/** Light behind the player on turn. */
export function ProfileGradient(_props: CardPartProps) {
  return null;
}

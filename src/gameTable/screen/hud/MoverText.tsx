import type { CardPartProps } from './CardPartProps';

/** The player's place in the order of play. */
export function MoverText(_props: CardPartProps) {
  return null;
}

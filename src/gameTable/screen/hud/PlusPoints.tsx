import type { CardPartProps } from './CardPartProps';

/** Points just won or lost, for a second. */
export function PlusPoints(_props: CardPartProps) {
  return null;
}

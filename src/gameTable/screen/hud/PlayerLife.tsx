import type { HOME_COLOUR } from '../../engine/enumerations';
import type { Quadrant } from '../../engine/gameTableSlice';

interface PlayerLifeProps {
  quad: Quadrant;
  quadColor: HOME_COLOUR;
  playerId: number;
}

/** Three hearts, one less for each missed move. */
export function PlayerLife(_props: PlayerLifeProps) {
  return null;
}

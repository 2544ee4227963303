import { pawnHighlightImage, pawnImageImports, pawnPoints } from '@/src/images/tableImages';
import { PAWN_COLORS } from '@/src/ui/theme/PAWN_COLORS';

const LETTERS = { r: 'red', b: 'blue', g: 'green', y: 'yellow' } as const;

/** The pictures of a pawn, whose id begins with the letter of its colour. */
export function setPawnImage(id: string) {
  const colour = LETTERS[id.charAt(0) as keyof typeof LETTERS] ?? 'blue';
  return {
    pawn: pawnImageImports[colour],
    points: pawnPoints[colour],
    highlight: pawnHighlightImage[colour],
    trailColour: PAWN_COLORS[id.charAt(0)],
  };
}

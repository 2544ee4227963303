import { pawnHighlightImage, pawnImageImports, pawnPoints } from '@/src/images/tableImages';
import { PAWN_COLORS } from '@/src/ui/theme/PAWN_COLORS';

const LETTERS = { r: 'red', b: 'blue', g: 'green', y: 'yellow' } as const;

/** Dark enough for a white number. */
const HEAD_COLOURS = { red: '#C4203A', blue: '#1756CC', green: '#0A8A4E', yellow: '#C77700' } as const;

/** Returns the pictures of a pawn, whose id begins with the letter of its colour. */
export function setPawnImage(id: string) {
  const colour = LETTERS[id.charAt(0) as keyof typeof LETTERS] ?? 'blue';
  return {
    pawn: pawnImageImports[colour],
    points: pawnPoints[colour],
    highlight: pawnHighlightImage[colour],
    trailColour: PAWN_COLORS[id.charAt(0)],
    headColour: HEAD_COLOURS[colour],
  };
}

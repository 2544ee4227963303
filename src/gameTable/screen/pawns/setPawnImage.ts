import { pawnHighlightImage, pawnImageImports, pawnPoints } from '@/src/images/tableImages';
import { PAWN_COLORS } from '@/src/ui/theme/PAWN_COLORS';

const COLOURS_BY_LETTER = { r: 'red', b: 'blue', g: 'green', y: 'yellow' } as const;

/** For the enlarged head with the number of pawns: dark enough for white text. */
const HEAD_COLOURS = { red: '#860C22', blue: '#1756CC', green: '#0A8A4E', yellow: '#C77700' } as const;

/** Returns the pictures and colours for a pawn. Its id begins with the letter of its colour, as in "b1". */
export function setPawnImage(id: string) {
  const colour = COLOURS_BY_LETTER[id.charAt(0) as keyof typeof COLOURS_BY_LETTER] ?? 'blue';
  return {
    pawn: pawnImageImports[colour],
    points: pawnPoints[colour],
    highlight: pawnHighlightImage[colour],
    trailColour: PAWN_COLORS[id.charAt(0)],
    headColour: HEAD_COLOURS[colour],
  };
}

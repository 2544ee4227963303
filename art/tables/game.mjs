import { board, die, ORDER, pawn } from '../board.mjs';
import { emoji } from '../pictures.mjs';

/** name: [drawing, width in pixels (three times the largest width shown), file type] */
export const pictures = {
  ...Object.fromEntries(
    ORDER.flatMap((color) => [
      [`board-${color}`, [board({ own: color, rings: false, tall: true }), 1080, 'webp']],
      [`pawn-${color}`, [pawn(color), 144]],
    ]),
  ),
  ...Object.fromEntries([1, 2, 3, 4, 5, 6].map((face) => [`die-${face}`, [die(face), 192]])),
  trophy: [emoji('trophy'), 192],
};

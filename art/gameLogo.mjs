import { PALETTE, pawn } from './board.mjs';

/** The letters Z, A, V and E as lines: [path, colour, x]. */
const LETTERS = [
  ['M0 0H48L0 74H50', 'green', 20],
  ['M0 74L28 0L56 74M11 50H45', 'yellow', 104],
  ['M0 0L28 74L56 0', 'blue', 186],
  ['M44 0H0V74H44M0 37H37', 'red', 277],
];
/** Draws all letters once. The logo has several such layers: a shadow, a white edge, the colours. */
const letters = (colorOf, width, drop = 0) =>
  LETTERS.map(
    ([path, name, x]) =>
      `<path transform="translate(${x} ${256 + drop})" d="${path}" stroke="${colorOf(PALETTE[name])}" stroke-width="${width}"/>`,
  ).join('');

/** A pawn whose foot is at x, y. */
const pawnAt = (color, x, y, scale) =>
  `<g transform="translate(${x - 30 * scale} ${y - 54 * scale}) scale(${scale})">${pawn(color).body}</g>`;

/** The word "Zave" in the four colours below the four pawns: 342 x 360, the size that the login screen expects. */
export const gameLogo = () => ({
  viewBox: [0, 0, 342, 360],
  body: `
    ${pawnAt('green', 89, 221, 2.5)}${pawnAt('red', 284, 221, 2.5)}${pawnAt('blue', 143.2, 229.6, 3.2)}
    ${pawnAt('yellow', 220, 232, 4)}<g fill="none" stroke-linecap="round" stroke-linejoin="round">
    ${letters(() => '#1E1258', 38, 8)}${letters(() => '#FFFFFF', 37)}${letters((palette) => palette.dark, 22, 3)}
    ${letters((palette) => palette.main, 22)}</g>`,
});

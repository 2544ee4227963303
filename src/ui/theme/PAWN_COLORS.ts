/** The colour of a pawn by the first letter of its id: yellow, green, blue or red. */
export const PAWN_COLORS: Readonly<Record<string, string | undefined>> = {
  y: '#FFB531',
  g: '#2BC32F',
  b: '#278EF4',
  r: '#EB0703',
};

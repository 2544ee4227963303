/** Keyed by the first letter of a pawn's id. */
export const PAWN_COLORS: Readonly<Record<string, string | undefined>> = {
  y: '#FFB531',
  g: '#2BC32F',
  b: '#278EF4',
  r: '#EB0703',
};

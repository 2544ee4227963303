import { normalize } from './normalize';

const DESIGN_SIZES = [
  1, 2, 3, 4, 6, 7, 8, 9, 10, 11, 12, 13, 14, 16, 18, 20, 22, 24, 26, 28, 30, 32, 34, 36, 40, 42, 44, 48, 50, 52, 54,
  56, 58, 59, 60, 64, 66, 70, 76, 80, 90, 100, 106, 110, 120, 130, 150, 170, 200, 220, 250, 288, 328,
] as const;

type SizeName = `s_${(typeof DESIGN_SIZES)[number]}`;

/** Sizes for fonts and spacing, scaled to this screen: `SIZES.s_12` is 12 in the design. */
export const SIZES = Object.fromEntries(DESIGN_SIZES.map((size) => [`s_${size}`, normalize(size)])) as Readonly<
  Record<SizeName, number>
>;

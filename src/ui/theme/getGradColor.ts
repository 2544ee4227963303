import type { GradientPair } from './GradientPair';

/** For first prizes above ₹500, from ₹1,501 and from ₹15,001. The last pair is for all smaller ones. */
export const GRAD_COLORS = [
  ['#39388a', '#4C4B95'],
  ['#586A31', '#6A7A48'],
  ['#793A3A', '#874E4E'],
  ['#196976', '#317984'],
] as const satisfies readonly GradientPair[];

/** Returns the colours behind a tournament's name. `amount` is its first prize. */
export function getGradColor(amount = 0): GradientPair {
  if (amount >= 15001) return GRAD_COLORS[2];
  if (amount >= 1501) return GRAD_COLORS[1];
  if (amount > 500) return GRAD_COLORS[0];
  return GRAD_COLORS[3];
}

/** How far beyond its edges the die can be tapped. */
export const TOUCHABLE_HIT_SLOP_DICE = { left: 20, right: 20, top: 20, bottom: 20 } as const;

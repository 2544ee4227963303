/** The two colours of a gradient, from start to end. */
export type GradientPair = readonly [first: string, second: string];

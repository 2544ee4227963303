export type GradientPair = readonly [first: string, second: string];

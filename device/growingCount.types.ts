/** How many of a list's `whole` entries are drawn by now: first those in sight. Infinity once it is all of them. */
export type UseGrowingCount = (first: number, whole: number) => number;

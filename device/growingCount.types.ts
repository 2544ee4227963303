/** Returns how many of a list's `whole` entries to render: first the visible ones, in the end Infinity for all. */
export type UseGrowingCount = (first: number, whole: number) => number;

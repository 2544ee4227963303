/** Returns how many entries of a long list to render: first only `initialCount`, and in the end Infinity for all. */
export type UseGrowingCount = (initialCount: number, totalCount: number) => number;

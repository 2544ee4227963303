/**
 * Returns how many entries of a long list to render, so that the visible ones appear quickly: at first `initialCount`,
 * then more, and in the end Infinity, which includes entries that are added later.
 */
export type UseGrowingCount = (initialCount: number, totalCount: number) => number;

/** 1: not allowed, 2: not available, 3: timed out. */
export type PositionError = 1 | 2 | 3;
export type Position =
  { state: 'found'; latitude: number; longitude: number } | { state: 'failed'; code: PositionError };

export const POSITION_TIMEOUT_MS = 15_000;

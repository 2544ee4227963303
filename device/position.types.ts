/** The codes of the browsers' geolocation, which phones use as well. */
export const POSITION_ERROR = { NOT_ALLOWED: 1, NOT_AVAILABLE: 2, TIMED_OUT: 3 } as const;
export type PositionError = (typeof POSITION_ERROR)[keyof typeof POSITION_ERROR];

/** Where the player is, in degrees, or why that could not be found out. */
export type Position =
  { state: 'found'; latitude: number; longitude: number } | { state: 'failed'; code: PositionError };

export const POSITION_TIMEOUT_MS = 15_000;

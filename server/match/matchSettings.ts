import type { MatchSettings } from '../control/contract';

/** The fast game. */
export const DEFAULT_SETTINGS: MatchSettings = {
  turnMs: 15_000,
  extraTimeMs: 30_000,
  matchMs: 240_000,
  startDelayMs: 3_000,
  fillSeatsMs: 2_000,
  arrivalMs: 30_000,
  botDelayMs: [800, 2_500],
  cellMs: 200,
  captureMs: 300,
  noMoveMs: 1_500,
};

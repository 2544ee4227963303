/** In milliseconds. */
export interface MatchSettings {
  turnMs: number;
  /** Of each player, for the whole match. */
  extraTimeMs: number;
  matchMs: number;
  /** Between "all are ready" and the first turn. */
  startDelayMs: number;
  /** After it, bots take the open seats. */
  fillSeatsMs: number;
  /** After it, a match that still lacks a player is cancelled. */
  arrivalMs: number;
  /** A bot's shortest and longest wait before it acts. */
  botDelayMs: [number, number];
  /** The walk of a pawn, by cell. */
  cellMs: number;
  /** The way back of a captured pawn. */
  captureMs: number;
  /** How long a die stays that allows no move. */
  noMoveMs: number;
}

/** The help pages (`server/pages/pages.ts`) and the drawn rules (`art/pages.mjs`) repeat the first two. */
export const DEFAULT_SETTINGS: MatchSettings = {
  turnMs: 15_000,
  extraTimeMs: 30_000,
  /** Of tournaments; each battle has its own (`orderFor.ts`). */
  matchMs: 240_000,
  startDelayMs: 3_000,
  fillSeatsMs: 2_000,
  arrivalMs: 30_000,
  botDelayMs: [800, 2_500],
  cellMs: 200,
  captureMs: 300,
  noMoveMs: 1_500,
};

/** How long the parts of a match take, in milliseconds. */
export interface MatchSettings {
  turnMs: number;
  /** Per player, for the whole match. Used when a turn takes longer than `turnMs`. */
  extraTimeMs: number;
  matchMs: number;
  /** How much longer the server waits before a player loses a life, since a tap made in time may arrive late. */
  lateTapMs: number;
  /** The countdown from the moment all players are ready to the first turn. */
  startDelayMs: number;
  /** After this time, bots play for the open seats that nobody has taken. */
  fillSeatsMs: number;
  /** After this time, a battle that still lacks a player is cancelled. In a tournament, the missing player loses. */
  arrivalMs: number;
  /** A bot's shortest and longest wait before it acts. */
  botDelayMs: [number, number];
  /** How long a pawn takes for one cell. */
  cellMs: number;
  /** How long a captured pawn takes to return. */
  captureMs: number;
  /** How long a die that allows no move stays visible. */
  noMoveMs: number;
}

/** The help pages (`server/pages/pages.ts`) and drawn rules (`art/pages.mjs`) repeat `turnMs` and `extraTimeMs`. */
export const DEFAULT_SETTINGS: MatchSettings = {
  turnMs: 15_000,
  extraTimeMs: 30_000,
  /** For tournaments, and tables opened by tests. Each battle has its own duration (`tableOptions.ts`). */
  matchMs: 240_000,
  lateTapMs: 500,
  startDelayMs: 3_000,
  fillSeatsMs: 2_000,
  arrivalMs: 30_000,
  botDelayMs: [800, 2_500],
  cellMs: 200,
  captureMs: 300,
  noMoveMs: 1_500,
};

import type { LocationVerdict } from '../session/authActions';

/**
 * The flows that need a location check. The server lists the permitted ones in `allowedFlows`. This game only checks
 * DEPOSIT, WITHDRAW and, before a match, CASUAL_GAME.
 */
export const LOCATION_CHECK_SRC = {
  LOGIN: 'login',
  DEPOSIT: 'deposit',
  JOIN: 'join',
  BOOT: 'onstart',
  FANTASY_SPORTS: 'fantasy',
  POKER: 'poker',
  RUMMY: 'rummy',
  QUIZ: 'quiz',
  CASUAL_GAME: 'casual',
  START: 'start',
  WITHDRAW: 'withdraw',
} as const;
export type LocationCheckSource = (typeof LOCATION_CHECK_SRC)[keyof typeof LOCATION_CHECK_SRC];

export const LOCATION_BLOCK_TYPE = {
  /** Blocks all flows except `allowedFlows`. */
  PARTIAL: 'partial',
  NONE: 'none',
  FULL: 'full',
  /** Not sent by the server, but stored for a verdict with `isStrict`. Misspelt there, and currently unused. */
  STRICT: 'sctrict',
} as const;

/** What a verdict means for one flow. Both are false if the location could not be checked. */
export interface Ruling {
  isAllowed: boolean;
  isRestricted: boolean;
}

/** Applies the server's verdict to a flow. Returns undefined if there is no verdict, or one of an unknown type. */
export function rulingFor(source: string, verdict?: LocationVerdict): Ruling | undefined {
  switch (verdict?.blockType) {
    case LOCATION_BLOCK_TYPE.NONE:
      return { isAllowed: true, isRestricted: false };
    case LOCATION_BLOCK_TYPE.FULL:
      return { isAllowed: false, isRestricted: true };
    case LOCATION_BLOCK_TYPE.PARTIAL: {
      const isAllowed = verdict.allowedFlows?.includes(source) ?? false;
      return { isAllowed, isRestricted: !isAllowed };
    }
    default:
      return undefined;
  }
}

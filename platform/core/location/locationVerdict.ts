import type { LocationVerdict } from '../session/authActions';

/** The flows that need a location check. The server lists the permitted ones in `allowedFlows`. */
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
  PARTIAL: 'partial',
  NONE: 'none',
  FULL: 'full',
  /** Never sent by the server: marks a strictly blocked location in storage, where it is misspelt like this. */
  STRICT: 'sctrict',
} as const;

export interface Ruling {
  /** Whether the flow may continue. */
  valid: boolean;
  /** Whether the flow is blocked because of the location. */
  restricted: boolean;
}

/** Returns undefined if the server gave no verdict: then the earlier result must stay as it is. */
export function rulingFor(source: string, verdict?: LocationVerdict): Ruling | undefined {
  switch (verdict?.blockType) {
    case LOCATION_BLOCK_TYPE.NONE:
      return { valid: true, restricted: false };
    case LOCATION_BLOCK_TYPE.FULL:
      return { valid: false, restricted: true };
    case LOCATION_BLOCK_TYPE.PARTIAL: {
      const valid = verdict.allowedFlows?.includes(source) ?? false;
      return { valid, restricted: !valid };
    }
    default:
      return undefined;
  }
}

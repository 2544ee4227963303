import type { LocationVerdict } from '../session/authActions';

/** The flows that ask whether they may go on here; the server lists them in `allowedFlows`. */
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
  /** Never a verdict: marks the stored record of a strictly blocked place. Spelled so in storage. */
  STRICT: 'sctrict',
} as const;

export interface Ruling {
  /** The flow may go on. */
  valid: boolean;
  /** It is barred by the place. */
  restricted: boolean;
}

/** Undefined when the server has not ruled: then nothing that was known before may change. */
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

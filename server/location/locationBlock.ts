/** States where playing for money is banned. */
export const BANNED_STATES = ['Assam', 'Odisha', 'Andhra Pradesh', 'Telangana', 'Tamil Nadu', 'Nagaland', 'Sikkim'];
/** Banned states where withdrawals are still allowed. */
const WITHDRAW_ONLY_STATES = ['Tamil Nadu'];

/**
 * What a location can block, by the platform's names. This game only needs "deposit", "withdraw" and, for battles and
 * tournaments, "casual".
 */
const ALL_FLOWS = ['login', 'deposit', 'join', 'onstart', 'casual', 'start', 'withdraw'] as const;

export type Flow = (typeof ALL_FLOWS)[number];

/** What is blocked at a location, as the app reads it. */
export interface LocationBlock {
  blockType: 'none' | 'partial' | 'full';
  allowedFlows: readonly Flow[];
  /** Whether nothing at all is allowed there. For this server, that is the same as "full". */
  isStrict: boolean;
}

/** Returns what a player in this state may not do. Playing for money is only possible in India. */
export function locationBlock(state: string, country = 'India'): LocationBlock {
  if (country === 'India' && WITHDRAW_ONLY_STATES.includes(state))
    return { blockType: 'partial', allowedFlows: ['withdraw'], isStrict: false };
  if (country !== 'India' || BANNED_STATES.includes(state))
    return { blockType: 'full', allowedFlows: [], isStrict: true };
  return { blockType: 'none', allowedFlows: ALL_FLOWS, isStrict: false };
}

/** States where playing for money is banned. */
export const BANNED_STATES = ['Assam', 'Odisha', 'Andhra Pradesh', 'Telangana', 'Tamil Nadu', 'Nagaland', 'Sikkim'];
/** Banned states where withdrawals are still allowed. */
const WITHDRAW_ONLY_STATES = ['Tamil Nadu'];

/** What the platform can block. This game only checks "deposit", "withdraw" and "casual" (battles and tournaments). */
const ALL_FLOWS = ['login', 'deposit', 'join', 'onstart', 'casual', 'start', 'withdraw'] as const;

export type Flow = (typeof ALL_FLOWS)[number];

export interface LocationBlock {
  blockType: 'none' | 'partial' | 'full';
  allowedFlows: readonly Flow[];
  /** Whether nothing at all is allowed there. For this server, that is the same as "full". */
  isStrict: boolean;
}

export function locationBlock(state: string, country = 'India'): LocationBlock {
  if (country === 'India' && WITHDRAW_ONLY_STATES.includes(state))
    return { blockType: 'partial', allowedFlows: ['withdraw'], isStrict: false };
  if (country !== 'India' || BANNED_STATES.includes(state))
    return { blockType: 'full', allowedFlows: [], isStrict: true };
  return { blockType: 'none', allowedFlows: ALL_FLOWS, isStrict: false };
}

/** Returns the states that do not allow this as a text, such as "Assam, Odisha and Sikkim". */
export function statesWithout(flow: Flow, type: 'conjunction' | 'disjunction' = 'conjunction'): string {
  const states = BANNED_STATES.filter((state) => !locationBlock(state).allowedFlows.includes(flow));
  return new Intl.ListFormat('en-IN', { type }).format(states);
}

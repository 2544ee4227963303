/** States that forbid playing for money. */
export const BANNED_STATES = ['Assam', 'Odisha', 'Andhra Pradesh', 'Telangana', 'Nagaland', 'Sikkim'];
/** Money may still be taken out here. */
const WITHDRAW_ONLY_STATES = ['Tamil Nadu'];

const ALL_FLOWS = ['login', 'deposit', 'join', 'onstart', 'casual', 'start', 'withdraw'] as const;

export type Flow = (typeof ALL_FLOWS)[number];

export interface Verdict {
  blockType: 'none' | 'partial' | 'full';
  allowedFlows: readonly Flow[];
  isStrict: boolean;
}

export function verdictOn(state: string, country = 'India'): Verdict {
  // The country has to be checked too, since a state name alone is ambiguous: 'Punjab' passes with
  // India but is blocked with Pakistan.
  if (country !== 'India' || BANNED_STATES.includes(state))
    return { blockType: 'full', allowedFlows: [], isStrict: true };
  if (WITHDRAW_ONLY_STATES.includes(state))
    return { blockType: 'partial', allowedFlows: ['withdraw'], isStrict: false };
  // A state in neither list gets every flow. The match is exact, so 'assam' counts as such a
  // state.
  return { blockType: 'none', allowedFlows: ALL_FLOWS, isStrict: false };
}

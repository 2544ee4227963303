import { inPaise, type Purse } from '../ledger/ledger';

/** What both sides get once the friend has paid so much for cash games. Amounts in rupees. */
export interface ReferralRule {
  target: number;
  name: string;
  referrerBonus?: number;
  referrerIC?: number;
  referrerVOD?: number;
  referrerDeposit?: number;
  refereeBonus?: number;
  refereeIC?: number;
  refereeVOD?: number;
  refereeDeposit?: number;
}

export type Side = 'referrer' | 'referee';

const KINDS = [
  ['Bonus', 'bonus'],
  ['IC', 'instantCash'],
  ['VOD', 'discountCredit'],
  ['Deposit', 'deposit'],
] as const;

/** In paise. */
export function rewardsOf(rule: ReferralRule, side: Side): { purse: Purse; paise: number }[] {
  return KINDS.map(([kind, purse]) => ({ purse, paise: inPaise(Number(rule[`${side}${kind}`] ?? 0)) })).filter(
    ({ paise }) => paise > 0,
  );
}

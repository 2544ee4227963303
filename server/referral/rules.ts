import { type BalanceType, inPaise } from '../ledger/ledger';

/** What both sides get once the friend has spent `target` on cash games, in rupees. IC is instant cash. */
export interface ReferralRule {
  target: number;
  /** What the app shows below the target's amount. */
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

/** How long after sign-up a friend's games count. */
export const REFERRAL_DAYS = 30;

const rule = (target: number, rewards: Partial<ReferralRule>): ReferralRule => ({
  name: 'Worth Cash Gameplay',
  target,
  ...rewards,
});
const bonusRule = (target: number, referrerBonus: number, refereeBonus: number) =>
  rule(target, { referrerBonus, refereeBonus });

/** For players with the classic wallet. The inviter's bonuses add up to the ₹12,516 that the app advertises. */
export const classicRules = [
  bonusRule(20, 20, 20),
  bonusRule(100, 5, 20),
  bonusRule(1_000, 30, 10),
  bonusRule(2_500, 60, 15),
  bonusRule(10_000, 200, 50),
  bonusRule(100_000, 2_000, 500),
  bonusRule(500_000, 10_201, 2_000),
];

/** For players with the GST wallet, who are rewarded with discount credits. */
export const creditRules = [20, 100, 1_000, 2_500, 10_000, 100_000, 500_000].map((target) =>
  rule(target, { referrerVOD: 20, refereeVOD: 20 }),
);

export type Side = 'referrer' | 'referee';

/** The endings of the reward fields in a rule, and the balance to which each reward is added. */
const REWARD_FIELDS = [
  ['Bonus', 'bonus'],
  ['IC', 'instantCash'],
  ['VOD', 'discountCredit'],
  ['Deposit', 'deposit'],
] as const;

/** Returns the rewards that a rule gives one side, in paise. */
export function rewardsOf(rule: ReferralRule, side: Side): { balanceType: BalanceType; paise: number }[] {
  return REWARD_FIELDS.map(([ending, balanceType]) => ({
    balanceType,
    paise: inPaise(Number(rule[`${side}${ending}`] ?? 0)),
  })).filter(({ paise }) => paise > 0);
}

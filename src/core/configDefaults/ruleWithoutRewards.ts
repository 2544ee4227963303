import type { ReferralRule } from '@/platform';

/** A rule for friends who have played for `target` rupees. Callers add the rewards. "IC" is instant cash. */
export const ruleWithoutRewards = (target: number): ReferralRule => ({
  name: 'Worth Cash Gameplay',
  target,
  referrerBonus: 0,
  referrerIC: 0,
  referrerDeposit: 0,
  refereeBonus: 0,
  refereeIC: 0,
  refereeDeposit: 0,
});

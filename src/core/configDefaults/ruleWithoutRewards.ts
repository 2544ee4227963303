import type { ReferralRule } from '@/platform';

/**
 * Returns a rule for inviting friends, to which the caller adds the rewards. It applies once the friend has played cash
 * games worth `target` rupees. "IC" is instant cash.
 */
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

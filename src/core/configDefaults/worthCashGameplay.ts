import type { ReferralRule } from '@/platform';

/** A referral rule that rewards nothing yet. */
export const worthCashGameplay = (target: number): ReferralRule => ({
  name: 'Worth Cash Gameplay',
  target,
  referrerBonus: 0,
  referrerIC: 0,
  referrerDeposit: 0,
  refereeBonus: 0,
  refereeIC: 0,
  refereeDeposit: 0,
});

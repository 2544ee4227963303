import type { ReferralConfig } from '@/platform';
import { ruleWithoutRewards } from './ruleWithoutRewards';

/**
 * Texts and rewards for inviting friends, for players with a GST wallet: they earn discount credits ("VOD"). "#dc#" in
 * a text stands for the icon of discount credits.
 */
export const referralConfigNewWallet: ReferralConfig = {
  expiry: 30,
  maxWin: 12516,
  social: {
    title: 'Earn up to 12,516 #dc# every time you refer!',
    desc: 'Introduce friends to %brandName by referring them and earn up to 12,516',
  },
  rewardsDetail: {
    header: 'How are rewards Calculated?',
    tnc: 'All the calculations are applicable only when the activity of Adding Cash is successful on Zave Quorvane & all our terms & conditions are met.',
    iconText: 'Casual',
    rules: [{ point: "Player's Add cash is considered to calculate the reward." }],
  },
  howItWorks: [
    'Share your unique referral link with friends',
    'Your friend installs %brandName app and register',
    'Win 12,516 Cash as referral rewards if your friend plays games of more than ₹5 Lakh cash within 30 days of registration',
  ],
  // The value of the cash games that the friend has to play for each reward.
  rules: [20, 100, 1000, 2500, 10000, 100000, 500000].map((target) => ({
    ...ruleWithoutRewards(target),
    referrerVOD: 20,
    refereeVOD: 20,
  })),
};

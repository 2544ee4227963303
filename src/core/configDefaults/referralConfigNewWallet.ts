import type { ReferralConfig } from '@/platform';
import { ruleWithoutRewards } from './ruleWithoutRewards';

/** How players with a GST wallet are rewarded for inviting friends: in discount credits ("VOD", in texts "#dc#"). */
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
  // Both players earn 20 credits each time the friend has played cash games worth one of these amounts. The maximum in
  // the texts above is that of the classic wallet; the server's record has the right one.
  rules: [20, 100, 1000, 2500, 10000, 100000, 500000].map((target) => ({
    ...ruleWithoutRewards(target),
    referrerVOD: 20,
    refereeVOD: 20,
  })),
};

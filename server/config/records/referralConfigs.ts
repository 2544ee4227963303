import { classicRules, creditRules, REFERRAL_DAYS, type ReferralRule } from '../../referral/rules';

const BRAND = 'Zave Quorvane';

const totalReward = (rules: ReferralRule[]) =>
  rules.reduce((sum, { referrerBonus = 0, referrerVOD = 0 }) => sum + referrerBonus + referrerVOD, 0);

/** Returns the texts and rules of the referral screen. The texts name the most that a player can earn per friend. */
function configOf(rules: ReferralRule[], formatReward: (maxWin: string) => string) {
  const maxWin = totalReward(rules);
  const amount = formatReward(maxWin.toLocaleString('en-IN'));
  return {
    expiry: REFERRAL_DAYS,
    maxWin,
    social: {
      title: `Earn up to ${amount} every time you refer!`,
      desc: `Bring your friends to ${BRAND} and earn up to ${amount} for each of them`,
    },
    howItWorks: [
      'Share your unique referral link with friends',
      `Your friend installs the ${BRAND} app and registers`,
      `Win up to ${amount} as your friend plays cash battles within ${REFERRAL_DAYS} days of registration`,
    ],
    rules,
    rewardsDetail: {
      header: 'How are rewards calculated?',
      iconText: 'Casual',
      rules: [
        {
          point:
            'What your friend pays for battles and tournaments in cash and Discount Credits counts. Bonus and Extra Cash do not.',
        },
      ],
      tnc: `Games count once they are over, for ${REFERRAL_DAYS} days from your friend's registration. Cancelled games never count.`,
    },
  };
}

/** For the classic wallet, whose rewards are a bonus in rupees. */
export const referralConfig = configOf(classicRules, (maxWin) => `₹${maxWin}`);

/** For the GST wallet, whose rewards are discount credits. The app replaces "#dc#" by their coin. */
export const referralConfigNewWallet = configOf(creditRules, (maxWin) => `${maxWin} #dc#`);

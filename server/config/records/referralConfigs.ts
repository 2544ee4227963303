import type { ReferralRule } from '@/server/referral/rules';

const BRAND = 'Zave Quorvane';
const EXPIRY_DAYS = 30;

const rule = (target: number, rewards: Partial<ReferralRule>): ReferralRule => ({
  name: 'Worth Cash Gameplay',
  target,
  ...rewards,
});
const bonusRule = (target: number, referrerBonus: number, refereeBonus: number) =>
  rule(target, { referrerBonus, refereeBonus });

/** In the classic wallet friends bring bonus cash. */
const classicRules = [
  bonusRule(20, 20, 20),
  bonusRule(100, 5, 20),
  bonusRule(1_000, 30, 10),
  bonusRule(2_500, 60, 15),
  bonusRule(10_000, 200, 50),
  bonusRule(100_000, 2_000, 500),
  bonusRule(500_000, 10_201, 2_000),
];

const creditRules = [20, 100, 1_000, 2_500, 10_000, 100_000, 500_000].map((target) =>
  rule(target, { referrerVOD: 20, refereeVOD: 20 }),
);

const inAll = (rules: ReferralRule[]) =>
  rules.reduce((sum, { referrerBonus = 0, referrerVOD = 0 }) => sum + referrerBonus + referrerVOD, 0);

/** The texts name what the rules add up to. */
function configOf(rules: ReferralRule[], words: (maxWin: string) => string) {
  const maxWin = inAll(rules);
  const amount = words(maxWin.toLocaleString('en-IN'));
  return {
    expiry: EXPIRY_DAYS,
    maxWin,
    social: {
      title: `Earn up to ${amount} every time you refer!`,
      desc: `Bring your friends to ${BRAND} and earn up to ${amount} for each of them`,
    },
    howItWorks: [
      'Share your unique referral link with friends',
      `Your friend installs the ${BRAND} app and registers`,
      `Win up to ${amount} as your friend plays cash battles within ${EXPIRY_DAYS} days of registration`,
    ],
    rules,
    rewardsDetail: {
      header: 'How are rewards calculated?',
      iconText: 'Casual',
      rules: [
        {
          point:
            'What your friend pays for battles and tournaments in cash counts. Bonus, Extra Cash and credits do not.',
        },
      ],
      tnc: `Games count once they are over, for ${EXPIRY_DAYS} days from your friend's registration. Cancelled games never count.`,
    },
  };
}

export const referralConfig = configOf(classicRules, (maxWin) => `₹${maxWin}`);

export const referralConfigNewWallet = configOf(creditRules, (maxWin) => `${maxWin} #dc#`);

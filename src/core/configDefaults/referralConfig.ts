import type { ReferralConfig, ReferralRule } from '@/platform';
import { IS_FREE_APP } from '../environment';
import { ruleWithoutRewards } from './ruleWithoutRewards';

/** Once an invited friend has played cash games worth `target`, both players get a bonus. Amounts are in rupees. */
const rule = (target: number, referrerBonus: number, refereeBonus: number): ReferralRule => ({
  ...ruleWithoutRewards(target),
  referrerBonus,
  refereeBonus,
});

const cashReferralConfig: ReferralConfig = {
  expiry: 30,
  maxWin: 12516,
  social: {
    title: 'Earn up to ₹12,516 every time you refer!',
    desc: 'Introduce friends to Zave Quorvane by referring them and earn up to ₹12,516',
  },
  howItWorks: [
    'Share your unique referral link with friends',
    'Your friend installs Zave Quorvane app and register',
    'Win ₹12,516 Cash as referral rewards if your friend plays games of more than ₹5 Lakh cash within 30 days of registration',
  ],
  rules: [
    rule(20, 20, 20),
    rule(100, 5, 20),
    rule(1000, 30, 10),
    rule(2500, 60, 15),
    rule(10000, 200, 50),
    rule(100000, 2000, 500),
    rule(500000, 10201, 2000),
  ],
};

/** The free edition has no cash games, so referrals earn nothing. */
const freeReferralConfig: ReferralConfig = {
  expiry: 30,
  maxWin: 0,
  social: {
    title: 'Refer your friends on Zave Quorvane',
    desc: 'Get your friends to play by referring them to play exciting battles.',
  },
  howItWorks: [
    'Invite friends on the Zave Quorvane app',
    'Your friend installs the app & registers',
    'Get referral rewards for you and your friend on Zave Quorvane app',
  ],
  note: { text: 'T&C is applicable on the Zave Quorvane Pro app.', linkText: '', link: '' },
};

/** Texts and rewards for inviting friends, for players with a classic wallet and for the free edition. */
export const referralConfig = IS_FREE_APP ? freeReferralConfig : cashReferralConfig;

import { getWalletSwitchEnable } from '@/platform/core/registry/WalletSwitchConfig';
import type { ReferralConfig, ReferralRule } from '@/platform/core/remoteConfig/configRecords';
import { getConfig, type Incomplete } from '@/platform/core/remoteConfig/getConfig';
import { remoteConfigConstants } from '@/platform/core/remoteConfig/remoteConfigConstants';
import { isFreeApp } from '@/platform/core/utils/editions';

/** What both players get when a friend has played for a certain amount (the target). */
export type RewardRule = Incomplete<ReferralRule>;

/** Returns the referral rewards and texts for the current wallet. Call it again after the wallet has changed. */
export function referralConfig(): Incomplete<ReferralConfig> {
  const { REFERRAL_CONFIG, REFERRAL_CONFIG_NEW_WALLET } = remoteConfigConstants;
  // The free edition offers no rewards, whatever the wallet. Its texts are only in `REFERRAL_CONFIG`.
  const offersCredits = getWalletSwitchEnable() && !isFreeApp();
  return getConfig(offersCredits ? REFERRAL_CONFIG_NEW_WALLET : REFERRAL_CONFIG) ?? {};
}

interface Reward {
  value: number;
  /** The kind of reward. Missing for discount credits, which the table's heading names. */
  desc?: string;
}

/**
 * Returns the inviter's reward. A rule should have one kind of reward; if it has several, the first of these is shown.
 */
function getReferrerDetails(rule: RewardRule): Reward {
  const { referrerBonus = 0, referrerIC = 0, referrerVOD = 0, referrerDeposit = 0 } = rule;
  if (referrerBonus > 0) return { value: referrerBonus, desc: 'Bonus' };
  if (referrerIC > 0) return { value: referrerIC, desc: 'Instant Cash' };
  if (referrerVOD > 0 || getWalletSwitchEnable()) return { value: referrerVOD };
  return { value: referrerDeposit, desc: 'Deposit' };
}

/** Returns the friend's reward in the same way, except that the classic wallet shows no discount credits here. */
function getRefereeDetails(rule: RewardRule): Reward {
  const { refereeBonus = 0, refereeIC = 0, refereeVOD = 0, refereeDeposit = 0 } = rule;
  if (refereeBonus > 0) return { value: refereeBonus, desc: 'Bonus' };
  if (refereeIC > 0) return { value: refereeIC, desc: 'Instant Cash' };
  if (getWalletSwitchEnable()) return { value: refereeVOD };
  return { value: refereeDeposit, desc: 'Deposit' };
}

/**
 * Returns the three cells of a rule's table row: what the friend does, what the player gets, and what the friend gets.
 */
export function formatReferralRuleData(rule: RewardRule) {
  const referrer = getReferrerDetails(rule);
  const referee = getRefereeDetails(rule);
  return {
    value1: rule.target ?? 0,
    desc1: rule.name,
    value2: referrer.value,
    desc2: referrer.desc,
    value3: referee.value,
    desc3: referee.desc,
  };
}

/** Returns the total rewards of the inviter and the friend, of all kinds, not only those that the rows show. */
export function getCumulativeReferralData(rules: readonly RewardRule[] = []) {
  const sum = (amountOf: (rule: RewardRule) => (number | undefined)[]) =>
    rules.flatMap(amountOf).reduce<number>((total, amount = 0) => total + amount, 0);
  return {
    referrerAmt: sum((rule) => [rule.referrerBonus, rule.referrerIC, rule.referrerVOD, rule.referrerDeposit]),
    refereeAmt: sum((rule) => [rule.refereeBonus, rule.refereeIC, rule.refereeVOD, rule.refereeDeposit]),
  };
}

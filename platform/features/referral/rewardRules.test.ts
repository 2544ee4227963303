import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { WalletSwitchConfig } from '@/platform/core/registry/WalletSwitchConfig';
import { formatReferralRuleData, getCumulativeReferralData, referralConfig } from './rewardRules';

// Returns the name of the requested configuration instead of its contents.
jest.mock('@/platform/core/remoteConfig/getConfig', () => ({ getConfig: (name: string) => ({ name }) }));

test.each([
  ['cash', 'GST', 'referral_config_new_wallet'],
  ['cash', 'classic', 'referral_config'],
  ['free', 'GST', 'referral_config'],
])('in the %s edition with the %s wallet, the rewards come from "%s"', (edition, wallet, name) => {
  WalletSwitchConfig.setWalletSwitchEnable(wallet === 'GST');
  TorvexPlatform.initialize({ freeAppConfig: edition === 'free' ? {} : null } as never);
  expect(referralConfig()).toEqual({ name });
});

test('a table row shows one kind of reward for each player, and the total includes all kinds', () => {
  const rule = { target: 20, referrerBonus: 5, referrerVOD: 20, refereeVOD: 20 };
  WalletSwitchConfig.setWalletSwitchEnable(true);
  const inviterGets = { value2: 5, desc2: 'Bonus' };
  const friendGetsCredits = { value3: 20, desc3: undefined };
  expect(formatReferralRuleData(rule)).toMatchObject({ ...inviterGets, ...friendGetsCredits });
  expect(getCumulativeReferralData([rule])).toEqual({ referrerAmt: 25, refereeAmt: 20 });
  expect(getCumulativeReferralData()).toEqual({ referrerAmt: 0, refereeAmt: 0 });
  // The classic wallet doesn't show a friend's credits. It falls back to the deposit, which this rule doesn't have.
  const friendGetsNoDeposit = { value3: 0, desc3: 'Deposit' };
  WalletSwitchConfig.setWalletSwitchEnable(false);
  expect(formatReferralRuleData(rule)).toMatchObject(friendGetsNoDeposit);
});

import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { WalletSwitchConfig } from '@/platform/core/registry/WalletSwitchConfig';
import { referralConfig } from './rewardRules';

jest.mock('@/platform/core/remoteConfig/getConfig', () => ({ getConfig: (name: string) => ({ name }) }));

test.each([
  [{ hasCredits: true, isFree: false }, 'referral_config_new_wallet'],
  [{ hasCredits: false, isFree: false }, 'referral_config'],
  [{ hasCredits: true, isFree: true }, 'referral_config'],
])('with %j the rewards come from "%s"', ({ hasCredits, isFree }, name) => {
  WalletSwitchConfig.setWalletSwitchEnable(hasCredits);
  TorvexPlatform.initialize({ freeAppConfig: isFree ? {} : null } as never);
  expect(referralConfig()).toEqual({ name });
});

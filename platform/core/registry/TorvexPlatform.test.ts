import { defaultConfig, TorvexPlatform } from './TorvexPlatform';

test('a new record replaces the old one whole, and the login look fills its gaps from the defaults', () => {
  expect(TorvexPlatform.getAppType()).toBe('RUMMY');
  expect(TorvexPlatform.getUrls()?.BASE_URL).toBe('');

  const given = { appName: 'A', loginConfig: { logoWidth: 130, showTncCheckbox: false } };
  TorvexPlatform.initialize(given);
  expect(TorvexPlatform.getLoginConfig()).toEqual({ ...defaultConfig, logoWidth: 130, showTncCheckbox: false });
  expect(TorvexPlatform.getUrls()).toBeUndefined();

  const experiment = { expName: 'packs', isUserPresent: true, targetGroupName: 'packs_b' };
  TorvexPlatform.setAddCashPackExp(true, experiment);
  expect(TorvexPlatform.getAddCashExpInfo()).toBe(experiment);
  TorvexPlatform.initialize(given);
  expect(TorvexPlatform.getAddCashPackExp()).toBeUndefined();
});

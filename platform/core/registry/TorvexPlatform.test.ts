import { defaultConfig, TorvexPlatform } from './TorvexPlatform';

test('a new configuration replaces the old one completely, and missing login settings get their defaults', () => {
  // The values before the first `initialize`.
  expect(TorvexPlatform.getAppType()).toBe('RUMMY');
  expect(TorvexPlatform.getUrls()?.BASE_URL).toBe('');

  const config = { appName: 'A', loginConfig: { logoWidth: 130, showTncCheckbox: false } };
  TorvexPlatform.initialize(config);
  expect(TorvexPlatform.getLoginConfig()).toEqual({ ...defaultConfig, logoWidth: 130, showTncCheckbox: false });
  expect(TorvexPlatform.getUrls()).toBeUndefined();

  // `initialize` must copy the app's object, or the experiment would still be in it at the next call.
  const experiment = { expName: 'packs', isUserPresent: true, targetGroupName: 'packs_b' };
  TorvexPlatform.setAddCashPackExp(true, experiment);
  expect(TorvexPlatform.getAddCashExpInfo()).toBe(experiment);
  TorvexPlatform.initialize(config);
  expect(TorvexPlatform.getAddCashPackExp()).toBeUndefined();
});

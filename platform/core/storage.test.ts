/*
 * Tests the platform's storage helpers on top of the device storage module: defaults on an empty
 * device, what a logout keeps, and how failed or damaged reads come out.
 */
import { gameStorage, preferences } from '@/device/storage';
import { AsyncStorageManager, AsyncStorageProvider } from './storage';

beforeEach(() => AsyncStorageManager.clearSharedPrefItems());

test('a new installation returns the defaults', async () => {
  expect(await AsyncStorageProvider.getCurrentLanguage()).toBe('english');
  // True because the getter only looks for a stored "false", unlike the flags that look for
  // "true".
  expect(await AsyncStorageProvider.getShowTDSGTMModal()).toBe(true);
  expect(await AsyncStorageProvider.getAPKProgress()).toBe(false);
  expect(await AsyncStorageProvider.getOTPFieldTryCount()).toBe(0);
  expect(await AsyncStorageProvider.getResponsibleGamingData()).toBeNull();
});

test("a logout removes the user's data and keeps the language", async () => {
  await AsyncStorageProvider.setUserId('7');
  await AsyncStorageProvider.setUserLocationDetail({ state: 'Goa' });
  await AsyncStorageProvider.setKycSuperProperties({ kycPopupShownTime: 1 });
  await AsyncStorageProvider.setCurrentLanguage('hindi');
  await AsyncStorageProvider.setCalendarId('c1');
  await AsyncStorageProvider.removeOnLogout();
  // A logout also clears the game's own storage, which must not affect the platform's.
  await gameStorage.clear();
  // Sorted, because the test is about which keys are left and not about their order.
  expect((await AsyncStorageManager.getAllKeys()).sort()).toEqual(['CALENDAR_ID', 'LANGUAGE']);
  expect(await AsyncStorageProvider.getCurrentLanguage()).toBe('hindi');
});

test('unreadable storage and unreadable records count as empty', async () => {
  // Text that is cut off makes JSON.parse throw, which readRecord turns into null.
  await AsyncStorageManager.setSharedPrefItem('LOCATION_DETAIL', '{"state":');
  expect(await AsyncStorageProvider.getUserLocationDetail()).toBeNull();
  // Rejects a single call, so later reads work again.
  jest.spyOn(preferences, 'get').mockRejectedValueOnce(new Error('full'));
  expect(await AsyncStorageProvider.getCurrentLanguage()).toBe('english');
});

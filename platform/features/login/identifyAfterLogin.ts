import { AppsflyerProvider } from '@/platform/core/analytics/AppsflyerProvider';
import { ClevertapProvider } from '@/platform/core/analytics/ClevertapProvider';
import { FirebaseProvider } from '@/platform/core/analytics/FirebaseProvider';
import { SentryProvider } from '@/platform/core/analytics/SentryProvider';
import { identifyUser, setUserProperties } from '@/platform/core/analytics/trackAnalyticsEvent';
import { getAppsFlyerUserProperties } from '@/platform/core/deviceUtils/getAppsFlyerUserProperties';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { type LoginRecord, loggedIn, signedUp } from './events';

/** Reports the signed-in user to every analytics service: new ones (`isNewToBrand`) as a sign-up, others as a login. */
export async function identifyAfterLogin(record: LoginRecord) {
  const userId = String(record.userId);
  identifyUser(userId);
  FirebaseProvider.setUserIdForAnalytics(userId);
  ClevertapProvider.identifyUser(userId);
  SentryProvider.setUser(userId);
  AppsflyerProvider.setCustomerUserId(userId);

  const selectedLanguage = await AsyncStorageProvider.getCurrentLanguage();
  setUserProperties({
    ...(record.isNewToBrand && getAppsFlyerUserProperties()),
    selectedLanguage,
    phoneNumber: record.mobile,
    userId,
    email: record.email || 'NA',
    referralCode: record.referralCode,
  });
  if (record.isNewToBrand) signedUp(record);
  else loggedIn(record, selectedLanguage);
}

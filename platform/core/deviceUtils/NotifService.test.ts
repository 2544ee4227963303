import { configureStore } from '@reduxjs/toolkit';
import { platformReducers } from '@/platform/root/platformReducers';
import { ClevertapProvider } from '../analytics/ClevertapProvider';
import { FirebaseProvider } from '../analytics/FirebaseProvider';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import { clearDevice, clearUserState } from '../session/atLogout';
import { logoutUser, logoutUserSucceed } from '../session/authActions';
import './NotifService';

let mockToken = 'old token';
let mockNotifications = ['₹2,000 withdrawn'];
let mockIsOffline = false;
jest.mock('expo-constants', () => ({ expoConfig: { extra: { messages: { android: true } } } }));
jest.mock('expo-notifications', () => ({
  addNotificationReceivedListener: () => {},
  getDevicePushTokenAsync: async () => ({ data: mockToken }),
  unregisterForNotificationsAsync: async () => {
    await new Promise((resolve) => setTimeout(resolve, 50));
    if (mockIsOffline) throw new Error('offline');
    mockToken = 'new token';
  },
  dismissAllNotificationsAsync: async () => {
    mockNotifications = [];
  },
}));

test.each([
  ['at once', 0],
  ['late', 100],
])(
  "after a logout that the server confirms %s, the phone has neither the user's notifications nor their push token",
  async (_case, delayMs) => {
    mockToken = 'old token';
    mockNotifications = ['₹2,000 withdrawn'];
    const store = configureStore({ reducer: platformReducers });
    TorvexPlatform.setStoreInstance(store as never);
    const registered: unknown[] = [];
    jest.spyOn(ClevertapProvider, 'setFcmToken').mockImplementation((token) => {
      registered.push({ token, isLoggingOut: store.getState().authStore.isLoggingOut });
    });

    store.dispatch(logoutUser());
    void clearDevice(() => {});
    expect(mockNotifications).toEqual([]);
    await new Promise((resolve) => setTimeout(resolve, delayMs));
    store.dispatch(logoutUserSucceed());
    void clearUserState(() => {});
    // The login screen sends this token.
    expect(await FirebaseProvider.getToken()).toBe('new token');
    await new Promise((resolve) => setTimeout(resolve, 0));
    expect(registered).toEqual([{ token: 'new token', isLoggingOut: false }]);
  },
);

test("a user who signs in after a logout without a connection has a push token, even if it is the last user's", async () => {
  mockToken = 'old token';
  mockIsOffline = true;
  void clearDevice(() => {});
  expect(await FirebaseProvider.getToken()).toBe('old token');
});

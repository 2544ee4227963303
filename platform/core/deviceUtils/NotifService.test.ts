import { configureStore } from '@reduxjs/toolkit';
import { setAppState } from '@/jest/setAppState';
import { platformReducers } from '@/platform/root/platformReducers';
import { ClevertapProvider } from '../analytics/ClevertapProvider';
import { FirebaseProvider } from '../analytics/FirebaseProvider';
import { blockInterruptions } from '../dialogs/mayInterrupt';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import { clearDevice, clearUserState } from '../session/atLogout';
import { logoutUser, logoutUserSucceed } from '../session/authActions';
import { NotifService } from './NotifService';

let mockToken = 'old token';
let mockNotifications = ['₹2,000 withdrawn'];
let mockIsOffline = false;
jest.mock('expo-constants', () => ({ expoConfig: { extra: { messages: { android: true } } } }));
let mockMayShowMessage = async () => false;
jest.mock('@/device/showPushMessages', () => ({
  showPushMessages: (_mayInterrupt: unknown, mayShowMessage: typeof mockMayShowMessage) => {
    mockMayShowMessage = mayShowMessage;
  },
}));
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

test.each([
  ['match', true],
  ['payment', false],
] as const)(
  'if a message arrives during a %s, it is shown when the player leaves the app: %s',
  async (activity, isShown) => {
    TorvexPlatform.setStoreInstance(configureStore({ reducer: platformReducers }) as never);
    NotifService.start();
    blockInterruptions(activity, true);
    const show = jest.fn();
    void mockMayShowMessage().then(show);
    setAppState('background');
    await new Promise(process.nextTick);
    expect(show).toHaveBeenCalledTimes(isShown ? 1 : 0);
    setAppState('active');
    blockInterruptions(activity, false);
    await new Promise(process.nextTick);
    expect(show).toHaveBeenCalledTimes(1);
  },
);

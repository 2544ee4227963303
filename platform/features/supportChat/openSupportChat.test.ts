import { configureStore } from '@reduxjs/toolkit';
import { get } from '@/platform/core/http/ApiCall';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { startSessionSucceed } from '@/platform/core/session/authActions';
import { platformReducers } from '@/platform/root/platformReducers';
import { openSupportChat } from './openSupportChat';

jest.mock('@/platform/core/http/ApiCall', () => ({
  ...jest.requireActual('@/platform/core/http/ApiCall'),
  get: jest.fn(),
}));

test.each([
  // Already encoded values stay as they are.
  ['s%3Ab7.x%2By', 'a.b+c==', 'wm-session-id=s%3Ab7.x%2By&token=a.b+c=='],
  // Characters that would end a parameter are encoded.
  ['s:1&2', 'a b#c', 'wm-session-id=s:1%262&token=a%20b%23c'],
])('opens the chat with session "%s" and token "%s" in its URL', async (sid, token, query) => {
  const openedScreens: unknown[] = [];
  const store = configureStore({ reducer: platformReducers });
  TorvexPlatform.setStoreInstance(store);
  TorvexPlatform.initialize({
    urls: { HOST_URL: 'https://www.test', CHAT_SUPPORT_URL: 'https://www.test/chat' } as never,
  });
  TorvexPlatform.setNavigationRef({
    current: {
      isReady: () => true,
      dispatch: ({ payload }: { payload: { params: object } }) => openedScreens.push(payload.params),
    } as never,
  });
  store.dispatch(startSessionSucceed({ data: { loggedInUserId: 7, sid } }));
  jest.mocked(get).mockResolvedValue({ success: true, status: 200, body: { data: { payload: { token } } } } as never);
  const isStillWaiting = () => true;
  expect(await openSupportChat('Help', isStillWaiting)).toBe(true);
  expect(openedScreens).toEqual([{ guideUrl: `https://www.test/chat?${query}`, header: 'Help' }]);
});

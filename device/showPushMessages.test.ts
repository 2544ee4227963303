import type { Notification, NotificationHandler } from 'expo-notifications';
import { showPushMessages } from './showPushMessages';

jest.mock('./system', () => ({ system: 'android' }));

// A phone on which the app is open. It reports each message to the app, and asks how to show it. Android doesn't ask if
// the message consists only of data.
let mockHandler: NotificationHandler | undefined;
let mockReport = (_message: Notification): unknown => undefined;
let mockShown: object[] = [];
async function mockReceive(request: object, isOnlyData = false) {
  const message = { date: 0, request } as Notification;
  void mockReport(message);
  if (isOnlyData) return;
  const behavior = await mockHandler?.handleNotification(message);
  const { content, trigger } = message.request;
  const places = [behavior?.shouldShowList && 'list', behavior?.shouldShowBanner && 'banner'].filter(Boolean);
  if (places.length > 0) mockShown.push({ ...content, trigger, places });
}
jest.mock('expo-notifications', () => ({
  setNotificationHandler: (handler: NotificationHandler) => {
    mockHandler = handler;
  },
  addNotificationReceivedListener: (listener: typeof mockReport) => {
    mockReport = listener;
  },
  scheduleNotificationAsync: (request: object) => mockReceive(request),
}));

const link = 'zariviruzeze://app/mytransactions';
beforeEach(() => {
  mockShown = [];
  mockReport = () => undefined;
});

test('on Android, a message that arrives during a match is shown afterwards, in its channel and with its link', async () => {
  let endMatch = (_isStillSignedIn: boolean) => {};
  const matchEnd = new Promise<boolean>((resolve) => {
    endMatch = resolve;
  });
  showPushMessages(
    () => false,
    () => matchEnd,
  );
  const data = { title: '₹640 withdrawn', message: 'To your bank', channelId: 'Transactional', link };
  const trigger = { type: 'push', remoteMessage: { data, notification: null } };
  await mockReceive({ content: { title: data.title, body: data.message, data }, trigger }, true);
  // Only for the app.
  await mockReceive({ content: { title: null, data: { type: 'remoteConfig' } }, trigger }, true);
  expect(mockShown).toEqual([]);
  endMatch(true);
  await new Promise(process.nextTick);
  const places = ['list', 'banner'];
  expect(mockShown).toEqual([
    { title: data.title, body: data.message, data, trigger: { channelId: 'Transactional' }, places },
  ]);
});

test.each([
  ['during a match', '₹640 withdrawn', false, ['list']],
  ['in the lobby', '₹640 withdrawn', true, ['list', 'banner']],
  ['without a title', null, true, undefined],
])('on iPhones, a message %s (%s) is shown in the right places', async (_case, title, mayInterrupt, places) => {
  jest.requireMock('./system').system = 'ios';
  showPushMessages(
    () => mayInterrupt,
    async () => mayInterrupt,
  );
  await mockReceive({ content: { title }, trigger: { type: 'push', payload: { aps: {}, link } } });
  expect(mockShown).toEqual(places ? [expect.objectContaining({ title, places })] : []);
});

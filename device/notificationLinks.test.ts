import { onNotificationLink } from './notificationLinks';

/** The phone keeps the last tap until it is cleared. */
let mockLastTap: object | null = null;
let mockReportTap = () => {};
jest.mock('expo-notifications', () => ({
  getLastNotificationResponse: () => mockLastTap,
  clearLastNotificationResponse: () => {
    mockLastTap = null;
  },
  addNotificationResponseReceivedListener: (listener: typeof mockReportTap) => {
    mockReportTap = listener;
    return { remove() {} };
  },
}));

const tapOn = (content: object, trigger: object = { type: 'push' }) => ({
  notification: { request: { content, trigger } },
});

test('notification links open once: the one that opened the app, and those tapped later', () => {
  const links: string[] = [];
  mockLastTap = tapOn({ data: { link: 'first' } });
  onNotificationLink((link) => links.push(link));
  // The phone may also report the tap that opened the app, after the app has handled it.
  mockReportTap();
  // On iOS the link is in the trigger.
  mockLastTap = tapOn({ data: null }, { type: 'push', payload: { aps: {}, link: 'second' } });
  mockReportTap();
  // A listener that is added later gets none of these links again.
  onNotificationLink((link) => links.push(link));
  expect(links).toEqual(['first', 'second']);
});

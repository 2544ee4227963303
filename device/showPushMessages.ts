import {
  addNotificationReceivedListener,
  type Notification,
  type PushNotificationTrigger,
  scheduleNotificationAsync,
  setNotificationHandler,
} from 'expo-notifications';
import type { ShowPushMessages } from './showPushMessages.types';
import { system } from './system';

/** Returns how a message from a server has arrived, or undefined for one that the app itself has created. */
function pushTriggerOf({ request: { trigger } }: Notification) {
  const { type } = (trigger ?? {}) as { type?: string };
  return type === 'push' ? (trigger as PushNotificationTrigger) : undefined;
}

/** Android only: while the app is open, the library doesn't show messages that consist only of data, as ours do. */
function showCopy({ content }: Notification['request'], { remoteMessage }: PushNotificationTrigger) {
  const { title, body, data } = content;
  const channelId = remoteMessage?.notification?.channelId ?? remoteMessage?.data.channelId;
  return scheduleNotificationAsync({ content: { title, body, data }, trigger: channelId ? { channelId } : null });
}

export const showPushMessages: ShowPushMessages = (mayInterrupt, mayShowMessage) => {
  const isAndroid = system === 'android';
  setNotificationHandler({
    async handleNotification(notification) {
      // Messages without a title are only for the app. On Android, `showCopy` shows those from a server.
      const isShown = Boolean(notification.request.content.title) && !(isAndroid && pushTriggerOf(notification));
      // iPhones can add a message to their list without showing it over the app.
      const hasBanner = isShown && (isAndroid || mayInterrupt());
      return {
        shouldShowList: isShown,
        shouldShowBanner: hasBanner,
        shouldPlaySound: hasBanner,
        shouldSetBadge: false,
      };
    },
  });
  if (!isAndroid) return;
  addNotificationReceivedListener((notification) => {
    const trigger = pushTriggerOf(notification);
    if (!trigger || !notification.request.content.title) return;
    void mayShowMessage()
      .then(async (mayShow) => {
        if (mayShow) await showCopy(notification.request, trigger);
      })
      .catch(() => {});
  });
};

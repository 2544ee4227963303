import {
  addNotificationResponseReceivedListener,
  clearLastNotificationResponse,
  getLastNotificationResponse,
  type Notification,
} from 'expo-notifications';

/** Returns the data of a notification: a link, or a type such as "remoteConfig". On iOS it is in the trigger. */
export function notificationData({ request: { content, trigger } }: Notification): { type?: string; link?: string } {
  const payload = trigger && 'payload' in trigger ? trigger.payload : undefined;
  return payload ?? content.data ?? {};
}

/** Calls the listener with the links of tapped notifications, including the one that opened the app. */
export function onNotificationLink(listener: (link: string) => void): () => void {
  // The phone keeps the last tap until it is cleared. Clearing it makes sure that each link opens only once.
  const handleLastTap = () => {
    const response = getLastNotificationResponse();
    if (!response) return;
    clearLastNotificationResponse();
    const { link } = notificationData(response.notification);
    if (link) listener(link);
  };
  handleLastTap();
  const subscription = addNotificationResponseReceivedListener(handleLastTap);
  return () => subscription.remove();
}

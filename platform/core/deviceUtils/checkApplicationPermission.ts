import { deviceInfo } from '@/device/deviceInfo';
import { permissions } from '@/device/permissions';
import { system } from '@/device/system';
import { EventCategory } from '../analytics/EventCategory';
import { eventNames } from '../analytics/eventNames';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';

const Events = eventNames('analytics', {
  MPF_NOTIFICATION_PERMISSION_SHOWN: 'MPF_NOTIFICATION_PERMISSION_SHOWN',
  // The trailing space is part of the name in the reports.
  MPF_NOTIFICATION_PERMISSION: 'MPF_NOTIFICATION_PERMISSION ',
});
/** Android 13. Older versions allow notifications without asking. */
const FIRST_API_LEVEL_THAT_ASKS = 33;

async function askIfNeeded() {
  if (system !== 'android' || deviceInfo().apiLevel < FIRST_API_LEVEL_THAT_ASKS) return;
  if (await permissions.isGranted('notifications')) return;
  trackAnalyticsEvent(EventCategory.NOTIFICATION_PERMISSION, Events.MPF_NOTIFICATION_PERMISSION_SHOWN);
  const answer = await permissions.request('notifications');
  trackAnalyticsEvent(EventCategory.NOTIFICATION_PERMISSION, Events.MPF_NOTIFICATION_PERMISSION, {
    accept: answer === 'granted',
    cancelled: answer === 'never_ask_again',
  });
}

/** Asks for permission to show notifications, on Android only. The callback always runs, whatever the answer. */
export async function checkApplicationPermission(callback?: () => void) {
  // A failure here must not keep the user out of the app.
  await askIfNeeded().catch(() => {});
  callback?.();
}

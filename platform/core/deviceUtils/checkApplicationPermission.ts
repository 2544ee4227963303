import { deviceFacts } from '@/device/facts';
import { permissions } from '@/device/permissions';
import { system } from '@/device/system';
import { EventCategory } from '../analytics/EventCategory';
import { eventNames } from '../analytics/eventNames';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';

const Events = eventNames('analytics', {
  MPF_NOTIFICATION_PERMISSION_SHOWN: 'MPF_NOTIFICATION_PERMISSION_SHOWN',
  // The reports know it with the blank.
  MPF_NOTIFICATION_PERMISSION: 'MPF_NOTIFICATION_PERMISSION ',
});
/** Android 13: older phones grant notifications with the installation. */
const FIRST_API_LEVEL_THAT_ASKS = 33;

async function askIfNeeded() {
  if (system !== 'android' || deviceFacts().apiLevel < FIRST_API_LEVEL_THAT_ASKS) return;
  if (await permissions.isGranted('notifications')) return;
  trackAnalyticsEvent(EventCategory.NOTIFICATION_PERMISSION, Events.MPF_NOTIFICATION_PERMISSION_SHOWN);
  const answer = await permissions.request('notifications');
  trackAnalyticsEvent(EventCategory.NOTIFICATION_PERMISSION, Events.MPF_NOTIFICATION_PERMISSION, {
    accept: answer === 'granted',
    cancelled: answer === 'never_ask_again',
  });
}

/** May the app send notifications? The callback comes after the answer, whatever it is. */
export async function checkApplicationPermission(callback?: () => void) {
  // Nobody has to miss the app because this question failed.
  await askIfNeeded().catch(() => {});
  callback?.();
}

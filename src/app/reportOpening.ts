import { SESSION_STATUS } from '@/platform';
import { cleverTapEvent } from '@/src/core/analytics/cleverTapEvent';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { appType } from '@/src/core/environment';
import { store } from '@/src/core/store';
import { CleverTapEvents, MixpanelEvents } from './events';

/** Once a start, as soon as it is known who opens the app. */
export function reportOpening(status: SESSION_STATUS) {
  const isSignedIn = status === SESSION_STATUS.success;
  const facts = {
    launchType: isSignedIn ? 'Direct' : 'Login flow',
    appType: appType(),
    userId: isSignedIn ? store.getState().authStore.userId : 'Not logged in',
  };
  mixpanelEvent(MixpanelEvents.APP_OPEN, facts);
  cleverTapEvent(CleverTapEvents.APP_OPEN, facts);
}

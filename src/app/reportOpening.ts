import { SESSION_STATUS } from '@/platform';
import { cleverTapEvent } from '@/src/core/analytics/cleverTapEvent';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { appType } from '@/src/core/environment';
import { store } from '@/src/core/store';
import { CleverTapEvents, MixpanelEvents } from './events';

/** Tracks the opening of the app, once per start and as soon as it is known whether a user is signed in. */
export function reportOpening(status: SESSION_STATUS) {
  const isSignedIn = status === SESSION_STATUS.success;
  const properties = {
    launchType: isSignedIn ? 'Direct' : 'Login flow',
    appType: appType(),
    userId: isSignedIn ? store.getState().authStore.userId : 'Not logged in',
  };
  mixpanelEvent(MixpanelEvents.APP_OPEN, properties);
  cleverTapEvent(CleverTapEvents.APP_OPEN, properties);
}

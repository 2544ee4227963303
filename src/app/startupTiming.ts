import { AppLifecycleEvents } from '@/src/core/analytics/AppLifecycleEvents';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';

type Moment =
  | 'start_session_called'
  | 'start_session_callback'
  | 'notification_permission_responded'
  | 'fetch_app_update_config'
  | 'splash_screen_removed';

/** When the app's code started, in epoch ms. */
const mount = Date.now();
const moments: Partial<Record<Moment, number>> = {};
let isReported = false;

/** Measures how long the app takes to start, and sends the times to analytics once per start. */
export const startupTiming = {
  mark(moment: Moment) {
    moments[moment] ??= Date.now() - mount;
  },
  /** Called when the first screen has opened. */
  reportSuccess(routing_screen: 'Lobby' | 'login') {
    if (isReported) return;
    isReported = true;
    mixpanelEvent(AppLifecycleEvents.APP_START, { mount, ...moments, routing_screen });
  },
  /** Called when the app is closed. Reports a failed start if no screen has opened until then. */
  reportFailure() {
    if (!isReported) mixpanelEvent(AppLifecycleEvents.APP_START_FAIL, { mount, ...moments });
  },
};

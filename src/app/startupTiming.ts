import { AppLifecycleEvents } from '@/src/core/analytics/AppLifecycleEvents';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';

type Moment =
  | 'start_session_called'
  | 'start_session_callback'
  | 'notification_permission_responded'
  | 'fetch_app_update_config'
  | 'splash_screen_removed';

const mount = Date.now();
const moments: Partial<Record<Moment, number>> = {};
let isReported = false;

/** Records how long the start took to reach each point, in milliseconds. Only the first time counts. */
export const startupTiming = {
  mark(moment: Moment) {
    moments[moment] ??= Date.now() - mount;
  },
  /** The first screen is open. Tracked once per start. */
  succeeded(routing_screen: 'Lobby' | 'login') {
    if (isReported) return;
    isReported = true;
    mixpanelEvent(AppLifecycleEvents.APP_START, { mount, ...moments, routing_screen });
  },
  /** The app was closed before its first screen opened. */
  ended() {
    if (!isReported) mixpanelEvent(AppLifecycleEvents.APP_START_FAIL, { mount, ...moments });
  },
};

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
let isTold = false;

/** How long the start took to each point, in milliseconds. The first time counts. */
export const startRecord = {
  mark(moment: Moment) {
    moments[moment] ??= Date.now() - mount;
  },
  /** The first screen is open. Told once a start. */
  succeeded(routing_screen: 'Lobby' | 'login') {
    if (isTold) return;
    isTold = true;
    mixpanelEvent(AppLifecycleEvents.APP_START, { mount, ...moments, routing_screen });
  },
  /** The app goes away before that. */
  ended() {
    if (!isTold) mixpanelEvent(AppLifecycleEvents.APP_START_FAIL, { mount, ...moments });
  },
};

import { eventNames } from '@/platform';

/** Product-analytics events: whether the app has started, and how long each step took. */
export const AppLifecycleEvents = eventNames('analytics', {
  APP_START: 'MPF_APP_START',
  APP_START_FAIL: 'MPF_APP_START_FAIL',
});

import { eventNames } from '@/platform';

export const AppLifecycleEvents = eventNames('analytics', {
  APP_START: 'MPF_APP_START',
  APP_START_FAIL: 'MPF_APP_START_FAIL',
});

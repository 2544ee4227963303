import { eventNames } from '@/platform';

export const CleverTapEvents = eventNames('engagement', {
  APP_OPEN: 'CT_APP_OPEN',
});

export const MixpanelEvents = eventNames('analytics', {
  CASUAL_INVALID_SESSION_ID: 'MPF_CASUAL_INVALID_SESSION_ID',
  APP_OPEN: 'MPF_APP_OPEN',
  APP_STATE_CHANGE: 'MPF_APP_STATE_CHANGE',
  CODE_PUSH_STATUS: 'CODE_PUSH_STATUS',
  EXPERIMENT_API: 'MPF_EXPERIMENT_API',
  DEEPLINK_RESOLVED: 'MPF_DEEPLINK_RESOLVED',
});

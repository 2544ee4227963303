import { showStoreReview } from '@/device/inAppReview';
import { eventNames } from '@/platform/core/analytics/eventNames';
import { trackAnalyticsEvent } from '@/platform/core/analytics/trackAnalyticsEvent';
import { currentRoute } from '@/platform/core/navigation';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';

const InAppReviewEvents = eventNames('analytics', {
  MPF_REQUESTED_IN_APP_REVIEW_DIALOG: 'MPF_REQUESTED_IN_APP_REVIEW_DIALOG',
  MPF_TRIGGERED_IN_APP_REVIEW_DIALOG: 'MPF_TRIGGERED_IN_APP_REVIEW_DIALOG',
  MPF_ERROR_IN_APP_REVIEW_DIALOG: 'MPF_ERROR_IN_APP_REVIEW_DIALOG',
});

const track = (event: keyof typeof InAppReviewEvents, properties?: Record<string, unknown>) =>
  trackAnalyticsEvent('IN_APP_REVIEW', InAppReviewEvents[event], properties);

const DEFAULT_ROLLOUT_PERCENT = 100;

let allowedRoutes: string[] = [];
let isRequested = false;
let hasShown = false;

/** Decides at random on each occasion whether to ask now. So a low percentage only delays the question. */
const isRandomlySelected = () =>
  Math.random() * 100 < (getConfig('app_config')?.inAppReviewRolloutPercent ?? DEFAULT_ROLLOUT_PERCENT);

async function showIfPossible() {
  if (!isRequested || hasShown || !allowedRoutes.includes(currentRoute() ?? '') || !isRandomlySelected()) return;
  hasShown = true;
  track('MPF_TRIGGERED_IN_APP_REVIEW_DIALOG');
  try {
    await showStoreReview();
  } catch (error) {
    track('MPF_ERROR_IN_APP_REVIEW_DIALOG', { error: error instanceof Error ? error.message : String(error) });
  }
}

/** Asks for a rating in the app store, at most once until the app is restarted. Only the free edition does. */
export const InAppReview = {
  setAllowedRoutes(routes: string[] = []) {
    allowedRoutes = routes;
  },
  /** Call this when the player is likely to be pleased. The question waits until they are on an allowed screen. */
  requestToShow() {
    track('MPF_REQUESTED_IN_APP_REVIEW_DIALOG');
    isRequested = true;
    void showIfPossible();
  },
  /** Call this whenever another screen is shown. */
  onNavigationStateChange: () => void showIfPossible(),
};

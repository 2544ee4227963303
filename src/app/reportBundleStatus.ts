import { bundleStatus } from '@/platform';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { MixpanelEvents } from './events';

/** Updates are checked while the app starts, and analytics can wait until it has. */
const REPORT_DELAY_MS = 5_000;

/** Tracks each step of an over-the-air update in analytics. Returns a function that stops the tracking. */
export const reportBundleStatus = () =>
  bundleStatus.subscribe(() => {
    const status = bundleStatus.get();
    setTimeout(() => mixpanelEvent(MixpanelEvents.CODE_PUSH_STATUS, { status }), REPORT_DELAY_MS);
  });

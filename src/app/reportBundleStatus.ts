import { bundleStatus } from '@/platform';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { MixpanelEvents } from './events';

const REPORT_AFTER_MS = 5_000;

/** Every step of new scripts that come over the air. Answers with what ends it. */
export const reportBundleStatus = () =>
  bundleStatus.subscribe(() => {
    const status = bundleStatus.get();
    setTimeout(() => mixpanelEvent(MixpanelEvents.CODE_PUSH_STATUS, { status }), REPORT_AFTER_MS);
  });

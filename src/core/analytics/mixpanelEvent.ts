import { type EventName, trackAnalyticsEvent } from '@/platform';
import { CTGenericData } from './CTGenericData';

type Properties = Record<string, unknown>;

/** Reports to product analytics. With `extra`, that record stays attached to the events that follow. */
export function mixpanelEvent(
  name: EventName<'analytics'>,
  properties: Properties = {},
  extra: Properties | null = null,
) {
  const all = { ...CTGenericData, ...properties };
  if (extra) trackAnalyticsEvent('CASUAL', name, all, true, extra);
  else trackAnalyticsEvent('CASUAL', name, all);
}

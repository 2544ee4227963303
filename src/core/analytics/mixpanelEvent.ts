import { type EventName, trackAnalyticsEvent } from '@/platform';
import { CTGenericData } from './CTGenericData';

type Properties = Record<string, unknown>;

/** Tracks an event in product analytics. Properties in `extra` are also added to all later events. */
export function mixpanelEvent(
  name: EventName<'analytics'>,
  properties: Properties = {},
  extra: Properties | null = null,
) {
  const allProperties = { ...CTGenericData, ...properties };
  const keepExtra = true;
  if (extra) trackAnalyticsEvent('CASUAL', name, allProperties, keepExtra, extra);
  else trackAnalyticsEvent('CASUAL', name, allProperties);
}

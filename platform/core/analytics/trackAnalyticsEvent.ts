import { atLogout } from '../session/atLogout';
import type { AnalyticsProvider, Properties } from './AnalyticsProvider';
import type { EventCategoryName } from './EventCategory';
import type { EventName } from './eventNames';
import { MixpanelProvider } from './MixpanelProvider';

/** Empty until `initializeMixpanel` is called at start-up. Events tracked before that are dropped. */
let providers: AnalyticsProvider[] = [];

export function initializeMixpanel(token: string, appType: string) {
  providers = [MixpanelProvider.getInstance(token, appType)];
}

/** Never throws, since analytics must not break a screen. With `keep`, `extra` stays attached to all later events. */
export function trackAnalyticsEvent(
  category: EventCategoryName,
  event: EventName<'analytics'>,
  props: Properties = {},
  keep = false,
  extra: Properties = {},
) {
  try {
    for (const provider of providers) provider.trackEvent(category, event, props, keep, extra);
  } catch {
    // The event is lost for this provider and the ones after it.
  }
}

export function identifyUser(id: string) {
  for (const provider of providers) provider.identifyUser(id);
}

export function removeGenericProperties(names: string[]) {
  for (const provider of providers) provider.removeProperties(names);
}

export function resetUserProperties() {
  for (const provider of providers) provider.resetProperties();
}
atLogout(resetUserProperties);

export function setPropertyOnce(props: Properties) {
  for (const provider of providers) provider.setPropertyOnce(props);
}

export function setUserProperties(props: Properties) {
  for (const provider of providers) provider.setUserProperties(props);
}

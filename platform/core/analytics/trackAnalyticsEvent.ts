import { atLogout } from '../session/atLogout';
import type { AnalyticsProvider, Properties } from './AnalyticsProvider';
import type { EventCategoryName } from './EventCategory';
import type { EventName } from './eventNames';
import { MixpanelProvider } from './MixpanelProvider';

/** Not set until `initializeMixpanel` is called at start-up. Events tracked before that are dropped. */
let provider: AnalyticsProvider | undefined;

export function initializeMixpanel(token: string, appType: string) {
  provider = MixpanelProvider.getInstance(token, appType);
}

/**
 * Sends an event with `props` and `extra`. With `keep`, `extra` stays attached to all later events too. Never throws,
 * since analytics must not break a screen.
 */
export function trackAnalyticsEvent(
  category: EventCategoryName,
  event: EventName<'analytics'>,
  props: Properties = {},
  keep = false,
  extra: Properties = {},
) {
  try {
    provider?.trackEvent(category, event, props, keep, extra);
  } catch {
    // The event is lost.
  }
}

export function identifyUser(id: string) {
  provider?.identifyUser(id);
}

/** Detaches properties that an event has attached with `keep`. */
export function removeGenericProperties(names: string[]) {
  provider?.removeProperties(names);
}

/** Forgets the user and all attached properties. */
export function resetUserProperties() {
  provider?.resetProperties();
}
atLogout(resetUserProperties);

/** Attaches properties to all later events, except those that are already attached. */
export function setPropertyOnce(props: Properties) {
  provider?.setPropertyOnce(props);
}

export function setUserProperties(props: Properties) {
  provider?.setUserProperties(props);
}
